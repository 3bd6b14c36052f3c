import { apiEePermitirTreinador } from '@/data/api';
import type { Recarga } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, Ligacao, Linha } from '@/ui';
import { dataEscrita } from '../dataEscrita';
import { NoDisco } from '../NoDisco';

interface Props {
  id: number;
  nome: string;
  desde: string | null;
  carga: Recarga;
}

/** A coach whose access a guardian took back: the child can't ask for them until a guardian allows it again. */
export function Retirado({ id, nome, desde, carga }: Props) {
  const { t } = useI18n();
  const permitir = useAcao(
    async ({ token }) => {
      await carga.conferirSeFalhar(apiEePermitirTreinador(token, id));
      await carga.recarregar();
      appAlert(t('eeTreinadores.permitidoTitulo'), t('eeTreinadores.permitidoTxt', { nome }));
    },
    { semMensagem: t('eeTreinadores.naoRetirarTxt'), semLogin: t('eeTreinadores.signIn') },
  );
  return (
    <Linha
      title={nome}
      subtitle={t('eeTreinadores.retirado', { data: dataEscrita(desde) })}
      inicio={<NoDisco icon="whistle" cor="#8A8F98" />}
      fim={<Ligacao label={t('eeTreinadores.permitir')} de={nome} onPress={permitir.fazer} />}
      style={{ opacity: 0.75 }}
    />
  );
}
