import { useState } from 'react';
import { apiRescheduleAssignments } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, PrimaryButton, Text } from '@/ui';
import { DiaDoTreino } from '../DiaDoTreino';
import { addDays, dayLabel } from '../semana';
import { Folha } from './Folha';
import type { GrupoDeAtribuicoes } from './grupos';

interface Props {
  grupo: GrupoDeAtribuicoes;
  aoFechar: () => void;
  aoMudar: () => void;
}

/** Moves what a group hasn't done yet to another day. It needs the server. */
export function Reagendar({ grupo, aoFechar, aoMudar }: Props) {
  const { t } = useI18n();
  const { nome, date, team, atleta, team_id, atleta_id, done, total } = grupo;
  const [para, setPara] = useState(() => addDays(date, 1));

  const resultado = (n: number) => {
    const dia = dayLabel(para);
    if (n > 1) return t('calendario.rescheduledMany', { n, dia });
    return n === 1 ? t('calendario.rescheduledOne', { dia }) : t('calendario.rescheduledNone');
  };
  const mover = useAcao(
    async ({ token }) => {
      const mudanca = { title: nome, from: date, to: para, team_id, atleta_id };
      // The calendar loads anew also after a failure: it may be only the reply that was lost.
      const { movidos } = await apiRescheduleAssignments(token, mudanca).finally(aoMudar);
      aoFechar();
      appAlert(t('calendario.rescheduledTitle'), resultado(movidos));
    },
    {
      titulo: t('calendario.rescheduleFailTitle'),
      semMensagem: t('calendario.rescheduleFailBody'),
      semLogin: t('calendario.mustLogin'),
    },
  );

  const resumo = [
    team ?? atleta,
    t('calendario.toMove', { n: total - done }),
    t('calendario.fromDay', { dia: dayLabel(date) }),
  ];
  return (
    <Folha
      titulo={t('calendario.reschedule', { nome })}
      aoFechar={aoFechar}
      botao={
        <PrimaryButton
          icon="calendar"
          label={t('calendario.move')}
          aFazer={mover.aFazer}
          onPress={() => mover.fazer()}
        />
      }
    >
      <Text letra="nota">{resumo.filter(Boolean).join(' · ')}</Text>
      <DiaDoTreino label={t('calendario.moveToAnotherDay')} value={para} onChange={setPara} />
    </Folha>
  );
}
