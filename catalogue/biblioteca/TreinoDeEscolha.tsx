import { useI18n } from '@/shell/i18n';
import { Escolha, Fila, Label } from '@/ui';
import { definirTreinoDe, useCatalogoVisivel } from '../visibilidade';

/** Lets a coach of both kinds say whom they train now; nothing for anybody else. */
export function TreinoDeEscolha() {
  const { escolhe, treinoDe } = useCatalogoVisivel();
  const { t } = useI18n();
  if (!escolhe) return null;
  return (
    <Fila quebra>
      <Label campo style={{ marginBottom: 0 }}>
        {t('exercicios.treinoDe')}
      </Label>
      <Escolha
        label={t('exercicios.treinoDe')}
        opcoes={[
          { value: 'campo', label: t('exercicios.treinoCampo') },
          { value: 'gr', label: t('exercicios.treinoGr') },
        ]}
        value={treinoDe}
        onChange={definirTreinoDe}
      />
    </Fila>
  );
}
