/*
 * Loads the drawing that belongs to the exercise in the route's parameters and shows it in the
 * reader, or a note that there is none.
 */
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { useTheme } from '@/shell/tema';
import { BackHeader, Screen, Text } from '@/ui';
import { LeitorDeDesenho } from './LeitorDeDesenho';

/** The built-in drawing of an exercise. */
export function VerDesenho() {
  const { ex, nome } = useParametros('prancheta');
  const { t } = useI18n();
  const { tokens } = useTheme();
  // The drawings' module is imported only when the loader runs. Without `ex` the result is null,
  // and the note appears once loading is 'pronto', not while it is still under way.
  const { estado, dados } = useCarregarLocal(['desenho', ex], async () => {
    const { desenhoDaPlataforma } = await import('./desenhosDaPlataforma');
    return ex ? desenhoDaPlataforma(ex) : null;
  });
  return (
    <Screen>
      <BackHeader title={nome || t('rotas.prancheta')} />
      {dados && <LeitorDeDesenho diagrama={dados} />}
      {estado === 'pronto' && !dados && (
        <Text style={{ fontSize: 14, color: tokens.textMuted }}>Este exercício ainda não tem desenho.</Text>
      )}
    </Screen>
  );
}
