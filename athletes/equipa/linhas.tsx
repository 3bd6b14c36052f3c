/** The rows of the team screen. A row without its action is that of somebody who may only look. */
import type { ReactNode } from 'react';
import type { SessaoDaLista } from '@/data/api';
import type { Assignment, Atleta } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Avatar, Badge, BotaoDeIcone, confirmar, Fila, Icon, Ligacao, Linha, Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import type { LinhaDeMembro } from './membros';

export const Titulo = ({ texto, quantos, children }: { texto: string; quantos: number; children?: ReactNode }) => (
  <Fila entre quebra style={{ marginTop: 12, rowGap: 0 }}>
    <Text role="heading" letra="titulo">{`${texto} · ${quantos}`}</Text>
    {children}
  </Fila>
);

export function Candidato({ atleta, adicionar }: { atleta: Atleta; adicionar: () => void }) {
  const { t } = useI18n();
  return (
    <Linha title={atleta.nome} inicio={<Icon name="plus" size={16} cor="accent" />} onPress={adicionar}>
      {atleta.user_id !== null && <Badge label={t('equipa.linked')} />}
    </Linha>
  );
}

export function Membro({ membro, ligado, remover }: { membro: LinhaDeMembro; ligado: boolean; remover?: () => void }) {
  const { t } = useI18n();
  const { nome, position_label, pending } = membro;
  const perguntar = (onPress: () => void) =>
    confirmar(t('equipa.removeMemberTitle'), t('equipa.removeMemberBody', { nome }), {
      label: t('common.remove'),
      onPress,
    });
  return (
    <Linha
      simples
      title={nome}
      subtitle={position_label}
      inicio={<Avatar nome={nome} size={36} />}
      fim={
        remover && (
          <BotaoDeIcone
            icon="x"
            cor="danger"
            label={`${t('common.remove')} ${nome}`}
            onPress={() => perguntar(remover)}
          />
        )
      }
    >
      {(pending || ligado) && (
        <Fila gap={6} quebra>
          {pending && <Badge cor="aviso" label={t('equipa.toSync')} />}
          {ligado && <Badge label={t('equipa.linked')} />}
        </Fila>
      )}
    </Linha>
  );
}

export function Sessao({ sessao: { id, nome, date, hora, treinador, minha } }: { sessao: SessaoDaLista }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  return (
    <Linha abre title={nome} onPress={() => abrir(minha ? 'sessao-instancia' : 'sessao-equipa', { id: String(id) })}>
      <Text letra="detalhe">{[diaMesAno(date), hora?.slice(0, 5), treinador].filter(Boolean).join(' · ')}</Text>
      {minha ? <Badge cor="bom" label={t('pessoal.tua')} /> : <Badge tone="muted" label={t('pessoal.soLeitura')} />}
    </Linha>
  );
}

interface TreinoProps {
  treino: Assignment;
  /** The athlete's name. */
  nome: string;
  acoes?: { concluir: () => void; apagar: () => void };
}

export function Treino({ treino: { title, status, scheduled_for }, nome, acoes }: TreinoProps) {
  const { t } = useI18n();
  const feito = status === 'completed';
  const detalhe = [nome, diaMesAno(scheduled_for?.slice(0, 10))].filter(Boolean).join(' · ');
  const sobre = (acao: string) => `${acao} ${title} · ${detalhe}`;
  const perguntar = (onPress: () => void) =>
    confirmar(t('equipa.deleteAssignTitle'), t('equipa.deleteAssignBody', { title }), {
      label: t('equipa.delete'),
      onPress,
    });
  const apagar = acoes && (
    <BotaoDeIcone icon="x" cor="danger" label={sobre(t('equipa.delete'))} onPress={() => perguntar(acoes.apagar)} />
  );
  return (
    <Linha title={title} subtitle={detalhe} fim={apagar}>
      <Fila gap={16}>
        <Badge
          cor={feito ? 'bom' : 'aviso'}
          label={t(feito ? 'equipa.completed' : 'equipa.pending')}
          style={{ alignSelf: 'center' }}
        />
        {acoes && !feito && (
          <Ligacao
            icon="check"
            label={t('equipa.complete')}
            aria-label={sobre(t('equipa.complete'))}
            onPress={acoes.concluir}
          />
        )}
      </Fila>
    </Linha>
  );
}
