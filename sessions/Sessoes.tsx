import { useBibliotecaAPostos } from '@/catalogue';
import { EmConstrucao } from '@/shell/EmConstrucao';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { NavCard } from '@/ui';

/** The trainings hub. Of its tiles only the exercise library stands. */
export function Sessoes() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  useBibliotecaAPostos();
  return (
    <EmConstrucao rota="sessoes">
      <NavCard
        wide
        icon="book-2"
        title={t('exercicios.library')}
        subtitle={t('rotas.exercicios')}
        onPress={() => abrir('exercicios')}
      />
    </EmConstrucao>
  );
}
