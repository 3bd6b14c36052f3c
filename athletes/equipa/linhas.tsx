/** The rows of the team screen. */
import type { ReactNode } from 'react';
import type { SessaoDaLista, TreinoDaEquipa } from '@/data/api';
import type { Atleta } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Avatar, Badge, BotaoDeIcone, confirmar, Fila, Icon, Ligacao, Linha, Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { falar } from '@/ui/falar';
import type { LinhaDeMembro } from './membros';
import { adicionarMembro, apagarTreino, concluirTreino, removerMembro } from './mudancas';
import { useMudar } from './useMudar';

const ALTURA_DA_LIGACAO = 28;

export const Titulo = ({ texto, quantos, children }: { texto: string; quantos: number; children?: ReactNode }) => (
  <Fila entre quebra style={{ marginTop: 12, rowGap: 0 }}>
    <Text role="heading" letra="titulo">{`${texto} · ${quantos}`}</Text>
    {children}
  </Fila>
);

/**
 * What a row needs to change the team. Each row only guards itself against a double tap, so that quick taps on several
 * all count.
 */
interface DaEquipa {
  equipa: string;
  reler: () => Promise<void>;
}

interface CandidatoProps extends DaEquipa {
  atleta: Atleta;
  /** Told apart from others of the same name. */
  nome: string;
  dentro: boolean;
}

export function Candidato({ atleta, nome, dentro, equipa, reler }: CandidatoProps) {
  const { t } = useI18n();
  const { fazer, aFazer } = useMudar(reler);
  const visto = dentro || aFazer;
  const adicionar = () => {
    falar(t('equipa.added', { nome }));
    void fazer(() => adicionarMembro(equipa, atleta.id));
  };
  return (
    <Linha
      title={nome}
      inicio={<Icon name={visto ? 'check' : 'plus'} size={16} cor={visto ? 'bom' : 'accent'} />}
      onPress={dentro ? undefined : adicionar}
    >
      {atleta.user_id !== null && <Badge cor="bom" icon="link" label={t('equipa.linked')} />}
    </Linha>
  );
}

interface MembroProps extends DaEquipa {
  membro: LinhaDeMembro;
  /** If the phone has them: the row then opens their file. */
  atleta: Atleta | undefined;
  edita: boolean;
}

export function Membro({ membro, atleta, edita, equipa, reler }: MembroProps) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { fazer } = useMudar(reler);
  const { nome, position_label, pending } = membro;
  const ligado = !!atleta?.user_id;
  const perguntar = () =>
    confirmar(t('equipa.removeMemberTitle'), t('equipa.removeMemberBody', { nome }), {
      label: t('common.remove'),
      onPress: () => fazer(() => removerMembro(equipa, membro)),
    });
  return (
    <Linha
      simples
      abre={!!atleta}
      title={nome}
      subtitle={position_label}
      inicio={<Avatar nome={nome} size={36} />}
      fim={edita && <BotaoDeIcone icon="x" cor="danger" label={`${t('common.remove')} ${nome}`} onPress={perguntar} />}
      onPress={atleta && (() => abrir('atleta', { atletaId: atleta.id }))}
    >
      {(pending || ligado) && (
        <Fila gap={6} quebra>
          {pending && <Badge cor="aviso" label={t('equipa.toSync')} />}
          {ligado && <Badge cor="bom" icon="link" label={t('equipa.linked')} />}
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

interface TreinoProps extends DaEquipa {
  treino: TreinoDaEquipa;
  /** The athlete's name. */
  nome: string;
  regista: boolean;
}

export function Treino({ treino: { id, title, status, scheduled_for }, nome, regista, reler }: TreinoProps) {
  const { t } = useI18n();
  const concluir = useMudar(reler);
  const apagar = useMudar(reler);
  const feito = status === 'completed';
  const detalhe = [nome, diaMesAno(scheduled_for?.slice(0, 10))].filter(Boolean).join(' · ');
  const sobre = (acao: string) => `${acao} ${title} · ${detalhe}`;
  const corpo = feito
    ? t('acompanhar.deleteDoneBody', { title, quem: t('acompanhar.ofAthlete', { nome }) })
    : t('equipa.deleteAssignBody', { title });
  const perguntar = () =>
    confirmar(t('equipa.deleteAssignTitle'), corpo, {
      label: t('equipa.delete'),
      onPress: () => apagar.fazer(() => apagarTreino(id)),
    });
  return (
    <Linha
      title={title}
      subtitle={detalhe}
      fim={regista && <BotaoDeIcone icon="x" cor="danger" label={sobre(t('equipa.delete'))} onPress={perguntar} />}
    >
      {/* The row is as tall without the link, so that the next row's link stays under the finger. */}
      <Fila gap={16} style={{ minHeight: regista ? ALTURA_DA_LIGACAO : undefined }}>
        <Badge
          cor={feito ? 'bom' : 'aviso'}
          label={t(feito ? 'equipa.completed' : 'equipa.pending')}
          style={{ alignSelf: 'center' }}
        />
        {regista && !feito && (
          <Ligacao
            icon="check"
            label={t('equipa.complete')}
            aria-label={sobre(t('equipa.complete'))}
            onPress={() => concluir.fazer(() => concluirTreino(id))}
          />
        )}
      </Fila>
    </Linha>
  );
}
