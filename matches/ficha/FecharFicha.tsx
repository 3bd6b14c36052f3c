import type { DadosDaFicha } from '@/data/api';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useAgora } from '@/shell/useAgora';
import { Campo, Pilha, PrimaryButton, Text } from '@/ui';
import { fecharFicha } from '../registos/fecharFicha';
import { porChegar } from '../registos/jogo';
import { soDigitos } from '../soDigitos';
import { BotoesDoFormulario } from './BotoesDoFormulario';
import { duracaoValida } from './leitura';
import type { Agir } from './useFicha';

interface Props {
  ficha: DadosDaFicha;
  /** Records that wait on this phone's bench: without them the athletes would get wrong minutes. */
  porEnviar: number;
  agir: Agir;
  /** Null while the form is shut. */
  fecho: Fecho | null;
  setFecho: (fecho: Fecho | null) => void;
}

/** The form that closes a sheet: the length as it was typed, if it was. */
export interface Fecho {
  duracao?: string;
}

/** The button that closes the sheet, its form, or the word that it is closed. Nothing while records wait, or before the day. */
export function FecharFicha({ ficha, porEnviar, agir, fecho, setFecho }: Props) {
  const { t } = useI18n();
  const agora = useAgora();
  const duracao = fecho?.duracao ?? String(ficha.duracao ?? '');
  const fechar = useAcaoLocal(async () => {
    const escrita = fecho?.duracao === undefined ? undefined : Number(fecho.duracao);
    const fechou = await agir(
      (token) => fecharFicha(token, ficha.jogo.id, { escrita, mostrada: Number(duracao) }),
      t('ficha.naoFechou'),
    );
    if (fechou) setFecho(null);
  });

  if (ficha.jogo.ficha_fechada_em) {
    return (
      <Text letra="nota" centro>
        {t('ficha.fechada')}
      </Text>
    );
  }
  if (porEnviar > 0 || porChegar(ficha.jogo, agora)) return null;
  if (!fecho) {
    return <PrimaryButton label={t('ficha.fechar')} onPress={() => setFecho({})} />;
  }
  return (
    <Pilha gap={12}>
      <Text letra="nota">{t('ficha.fecharCorpo')}</Text>
      <Campo
        label={t('ficha.duracao')}
        inputMode="numeric"
        value={duracao}
        onChangeText={(texto) => setFecho({ duracao: soDigitos(texto, 3) })}
      />
      <BotoesDoFormulario
        label={t('ficha.fechar')}
        completo={duracaoValida(duracao)}
        aFazer={fechar.aFazer}
        confirmar={fechar.fazer}
        cancelar={() => setFecho(null)}
      />
    </Pilha>
  );
}
