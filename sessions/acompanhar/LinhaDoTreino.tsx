/*
 * Draws one row of the coach's list. estadoDe reduces the training to one of four states, and that
 * state picks the text, the colour, the icon at the end and the wording of the delete question.
 * The cross deletes nothing by itself: it opens a confirmation, and the button there calls apagar.
 */
import type { Assignment } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { Avatar, BotaoDeIcone, confirmar, Fila, Icon, Linha, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { comAlfa } from '@/ui/cor';
import { diaMes } from '@/ui/datas';
import { estadoDe, primeirasIniciais } from './regras';

/**
 * The keys have to be the strings estadoDe returns, because its result indexes this table
 * directly.
 */
const ESTADOS = {
  pendente: { texto: 'acompanhar.statusPending', cor: 'aviso' },
  porSincronizar: { texto: 'acompanhar.statusToSync', cor: 'info' },
  validado: { texto: 'acompanhar.statusValidated', cor: 'success' },
  reportado: { texto: 'acompanhar.statusReported', cor: 'textMuted' },
} as const;

interface Props {
  treino: Assignment;
  apagar: (treino: Assignment) => unknown;
}

export function LinhaDoTreino({ treino, apagar }: Props) {
  const { t } = useI18n();
  const { pintar } = useAspeto();
  const { title, scheduled_for, atleta, team } = treino;
  const estado = estadoDe(treino);
  const { texto, cor } = ESTADOS[estado];
  // A training for a whole team that the server doesn't have yet is a single row, under the team's name.
  const daEquipa = estado === 'porSincronizar' && team?.name;
  // The chain uses ||, so an empty name falls through to the next choice just as a missing one
  // does.
  const nome = daEquipa || atleta?.nome || t('acompanhar.athlete');
  const dia = scheduled_for ? diaMes(scheduled_for) : t('acompanhar.noDate');
  // A team already used as the row's name isn't repeated here. With title "Força", no date and no
  // team this gives "Força · no date" in English.
  const detalhe = [title, dia, !daEquipa && team?.name].filter(Boolean).join(' · ');

  const perguntar = () => {
    // With neither team nor athlete name, quem stays empty: the question then names only the
    // training, not the generic "Athlete" shown in the row.
    const quem = daEquipa || atleta?.nome ? t('acompanhar.ofAthlete', { nome }) : '';
    // Both done states get the longer warning, since deleting them also changes a past week's
    // load.
    const feito = estado === 'validado' || estado === 'reportado';
    confirmar(
      t('acompanhar.deleteTitle'),
      t(feito ? 'acompanhar.deleteDoneBody' : 'acompanhar.deleteBody', { title, quem }),
      {
        label: t('acompanhar.del'),
        onPress: () => apagar(treino),
      },
    );
  };
  return (
    <Linha
      title={nome}
      inicio={
        <Avatar size={36} style={{ backgroundColor: comAlfa(pintar(cor), 0.12) }}>
          <Text letra="detalhe" peso={700} cor={cor} allowFontScaling={false}>
            {primeirasIniciais(nome)}
          </Text>
        </Avatar>
      }
      fim={
        <Fila gap={4} style={{ marginRight: -10 }}>
          {estado === 'validado' ? (
            <Avatar size={20} style={{ backgroundColor: pintar(cor) }}>
              <Icon name="check" size={13} color="#FFFFFF" strokeWidth={3} />
            </Avatar>
          ) : (
            <Icon name={estado === 'reportado' ? 'circle-check' : 'clock'} size={20} cor={cor} />
          )}
          <BotaoDeIcone
            icon="x"
            cor="danger"
            label={`${t('acompanhar.del')} ${nome} · ${detalhe}`}
            onPress={perguntar}
          />
        </Fila>
      }
    >
      <Text letra="detalhe" peso={600} cor={cor}>
        {t(texto)}
      </Text>
      <Text letra="detalhe">{detalhe}</Text>
    </Linha>
  );
}
