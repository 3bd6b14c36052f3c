import { apiFecharFicha, type DadosDaFicha } from '@/data/api';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useAgora } from '@/shell/useAgora';
import { Campo, Pilha, PrimaryButton, Text } from '@/ui';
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
  /** As typed; null while the form is shut. */
  duracao: string | null;
  setDuracao: (duracao: string | null) => void;
}

/** The button that closes the sheet, its form, or the word that it is closed. Nothing while records wait, or before the day. */
export function FecharFicha({ ficha, porEnviar, agir, duracao, setDuracao }: Props) {
  const { t } = useI18n();
  const agora = useAgora();
  const fechar = useAcaoLocal(async () => {
    const fechou = await agir((token) => apiFecharFicha(token, ficha.jogo.id, Number(duracao)), t('ficha.naoFechou'));
    if (fechou) setDuracao(null);
  });

  if (ficha.jogo.ficha_fechada_em) {
    return (
      <Text letra="nota" centro>
        {t('ficha.fechada')}
      </Text>
    );
  }
  if (porEnviar > 0 || porChegar(ficha.jogo, agora)) return null;
  if (duracao === null) {
    return <PrimaryButton label={t('ficha.fechar')} onPress={() => setDuracao(String(ficha.duracao ?? ''))} />;
  }
  return (
    <Pilha gap={12}>
      <Text letra="nota">{t('ficha.fecharCorpo')}</Text>
      <Campo
        label={t('ficha.duracao')}
        inputMode="numeric"
        value={duracao}
        onChangeText={(texto) => setDuracao(soDigitos(texto, 3))}
      />
      <BotoesDoFormulario
        label={t('ficha.fechar')}
        completo={duracaoValida(duracao)}
        aFazer={fechar.aFazer}
        confirmar={fechar.fazer}
        cancelar={() => setDuracao(null)}
      />
    </Pilha>
  );
}
