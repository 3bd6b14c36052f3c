import { apiAtletaProactive } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Aviso, Badge, Cartao, Fila, Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { DoServidor, Lista, Seccao } from './pecas';
import { resumoDoTreino } from './regras';

/** The routines that an athlete did without being asked. */
export function Proativos({ atletaId }: { atletaId: string }) {
  const { t } = useI18n();
  const carga = useCarregar(['proativos', atletaId], ({ token }) => apiAtletaProactive(token, atletaId));
  return (
    <Seccao title={t('atleta.proactiveTitle')}>
      <Text letra="nota">{t('atleta.proactiveSub')}</Text>
      <DoServidor carga={carga} erro={t('atleta.loadFailNet')}>
        {({ workouts }) =>
          workouts.length === 0 ? (
            <Aviso texto={t('atleta.proactiveEmpty')} />
          ) : (
            <Lista itens={workouts} chave={({ id }) => id}>
              {(treino) => (
                <Cartao gap={4} style={{ paddingVertical: 12 }}>
                  <Fila quebra style={{ rowGap: 4 }}>
                    <Text letra="forte" style={{ flexShrink: 1 }}>
                      {treino.routine_name}
                    </Text>
                    {/* A name that needs the whole line sends both the badge and the date below it. */}
                    <Fila entre style={{ flexGrow: 1 }}>
                      <Badge label={t('atleta.proactiveBadge')} />
                      <Text letra="detalhe">{diaMesAno(treino.done_at)}</Text>
                    </Fila>
                  </Fila>
                  <Text letra="detalhe">{resumoDoTreino(treino)}</Text>
                  {!!treino.note && (
                    <Text letra="nota" cor="text" style={{ fontStyle: 'italic' }}>{`"${treino.note}"`}</Text>
                  )}
                </Cartao>
              )}
            </Lista>
          )
        }
      </DoServidor>
    </Seccao>
  );
}
