import type { Recarga } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useRetirar } from '@/shell/useRetirar';
import { type IconName, Ligacao, Linha } from '@/ui';
import { NoDisco } from '../NoDisco';

interface Props {
  quem: 'Treinador' | 'Fisio' | 'MeuFisio';
  nome: string;
  subtitle: string;
  icon: IconName;
  cor: `#${string}`;
  /** Whether only the athlete can remove them. */
  fica?: boolean;
  retirar: (token: string) => Promise<unknown>;
  carga: Recarga;
}

/** Somebody who reads an athlete's data, until they are removed. */
export function LinhaDeAcesso({ quem, nome, subtitle, icon, cor, fica, retirar, carga }: Props) {
  const { t } = useI18n();
  const label = t('eeTreinadores.retirar');
  const perguntar = useRetirar(carga, retirar, {
    titulo: t(`eeTreinadores.retirar${quem}Titulo`),
    texto: t(`eeTreinadores.retirar${quem}Txt`, { nome }),
    label,
    falhou: t('eeTreinadores.naoRetirarTitulo'),
    semMensagem: t('eeTreinadores.naoRetirarTxt'),
    semLogin: t('eeTreinadores.signIn'),
  });
  return (
    <Linha
      title={nome}
      subtitle={subtitle}
      inicio={<NoDisco icon={icon} cor={cor} />}
      fim={!fica && <Ligacao label={label} aria-label={`${label}: ${nome}`} cor="danger" onPress={perguntar} />}
    />
  );
}
