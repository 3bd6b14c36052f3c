/*
 * Shows the drawing of the exercise named in the route's parameters, with its description below.
 * Both are read in one go by `lerDesenho`, and the screen fills in when that finishes.
 */
import { getExercicio } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { useTheme } from '@/shell/tema';
import { BackHeader, Screen, Text } from '@/ui';
import { LeitorDeDesenho } from './LeitorDeDesenho';

async function lerDesenho(ex: string) {
  const { desenhoDaPlataforma } = await import('../conteudo');
  // An exercise that the store does not find leaves the description undefined, and the drawing can
  // still show.
  return { desenho: desenhoDaPlataforma(ex), descricao: (await getExercicio(ex))?.descricao };
}

/** The built-in drawing of an exercise, and how it is done. */
export function VerDesenho() {
  const { ex = '', nome } = useParametros('prancheta');
  const { t } = useI18n();
  const { tokens } = useTheme();
  // The id is part of the key, so that one exercise's result is not taken for another's.
  const { dados } = useCarregarLocal(['desenho', ex], () => lerDesenho(ex));
  // `dados` is empty until loading ends; the notice about a missing drawing waits for it, or it
  // would flash up before each drawing.
  return (
    <Screen>
      <BackHeader title={nome || t('rotas.prancheta')} />
      {dados?.desenho && <LeitorDeDesenho diagrama={dados.desenho} />}
      {dados && !dados.desenho && (
        <Text style={{ fontSize: 14, color: tokens.textMuted }}>Este exercício ainda não tem desenho.</Text>
      )}
      <Text style={{ fontSize: 15, lineHeight: 23, marginTop: 18, color: tokens.text }}>{dados?.descricao}</Text>
    </Screen>
  );
}
