import type { DadosDoJogo } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Cartao, SecondaryButton, Text } from '@/ui';
import { diaMes } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';
import { tituloDoJogo } from '../registos/nomes';
import { usePorEnviar } from './usePorEnviar';

interface Props {
  jogoId: string;
  /** Leaves out the button, where the screen's own way to the bench stands right below. */
  semBotao?: boolean;
  /** For a screen that isn't the game's own, which has to name it. Null once the phone has lost the game's sheet. */
  jogo?: DadosDoJogo | null;
}

/** Says outside of a game's bench that records of this phone wait there, and leads to it. */
export function FaltamRegistos({ jogoId, semBotao, jogo }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const n = usePorEnviar(jogoId);
  if (!n) return null;
  const deFora = jogo !== undefined;
  const titulo = jogo ? porPontos(tituloDoJogo(jogo), diaMes(jogo.data)) : t('jogo.title');
  return (
    <Cartao tinta cor="aviso" title={deFora ? titulo : undefined} gap={10} style={{ padding: 12 }}>
      <Text letra="nota" peso={deFora ? undefined : 700} cor="text">
        {t(deFora ? 'banco.soNesteTelemovel' : 'banco.faltamAqui', { n })}
      </Text>
      {!semBotao && <SecondaryButton label={t('banco.abrir')} onPress={() => abrir('banco', { id: jogoId })} />}
    </Cartao>
  );
}
