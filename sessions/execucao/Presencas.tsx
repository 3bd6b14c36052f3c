import { memo } from 'react';
import { Restricao, useRestricoes } from '@/athletes';
import type { EstadoGuardado } from '@/data/store';
import { translate, useI18n } from '@/shell/i18n';
import { type Cor, Espera, Fila, Icon, Label, Ligacao, Pilha, SemRegistos, Text } from '@/ui';
import { ResguardoAoMudar } from '@/ui/Resguardo';
import type { Registo } from '../presencas';
import { type DoPlantel, estadoNoPlantel, type Plantel, POR_MARCAR } from './plantel';
import { MAOS_FRIAS, Tecla } from './Tecla';

interface Props {
  sessao: Registo;
  /** Only shows what was marked. */
  fechada: boolean;
  /** Null while the server is asked for it. */
  plantel: Plantel | null;
  /** What the phone knows of the athletes' health. */
  clinicos: ReadonlyMap<string, EstadoGuardado>;
  aoTocar: (atleta: string) => void;
  /** Marks those as present who aren't marked. */
  aoMarcarTodos: () => void;
}

export function Presencas({ sessao, fechada, plantel, clinicos, aoTocar, aoMarcarTodos }: Props) {
  const { t } = useI18n();
  const { restricaoDe } = useRestricoes();
  if (!plantel) return <Espera />;
  const { atletas, substituto } = plantel;
  const estadoDe = (id: string) => estadoNoPlantel(plantel, sessao, id);
  const estados = atletas.map(({ id }) => estadoDe(id));
  const presentes = estados.filter((estado) => estado === 'presente').length;
  const restricoes = atletas.map(({ id }) => restricaoDe(id, clinicos.get(id)));
  const titulo = substituto
    ? t('sessaoInstancia.presencasSemPlantel', { presentes })
    : t('sessaoInstancia.presencasDone', { presentes, total: atletas.length });
  return (
    <Pilha>
      <Fila entre>
        <Label style={{ marginBottom: 0 }}>{titulo}</Label>
        {substituto && !fechada && atletas.length > 0 && (
          // The button stays when all are marked, or the names would move from under the finger.
          <Ligacao
            label={t('sessaoInstancia.marcarTodos')}
            disabled={!estados.includes(POR_MARCAR)}
            onPress={aoMarcarTodos}
            style={{ minHeight: MAOS_FRIAS }}
          />
        )}
      </Fila>
      {atletas.length === 0 && (
        <SemRegistos pequeno>
          <Text letra="nota">{t('sessaoInstancia.semAtletas')}</Text>
        </SemRegistos>
      )}
      {atletas.length > 0 && !fechada && (
        <Text letra="detalhe">
          {t(substituto ? 'sessaoInstancia.presencasAjudaSemPlantel' : 'sessaoInstancia.presencasAjuda')}
        </Text>
      )}
      <Fila quebra entre gap={0} style={{ alignItems: 'stretch', rowGap: 8 }}>
        {atletas.map(({ id, nome }, n) => (
          <Presenca
            key={id}
            id={id}
            nome={nome}
            fechada={fechada}
            aoTocar={aoTocar}
            estado={estadoDe(id)}
            restricao={restricoes[n]}
          />
        ))}
        {/* Catches a tap on a name that has just moved: a restriction that arrives makes its athlete's row higher. */}
        <ResguardoAoMudar de={restricoes.join()} />
      </Fila>
    </Pilha>
  );
}

const CORES: Record<string, Cor> = { presente: 'bom', justificada: 'aviso', dispensado: '#6FA8DC' };
const BORDAS: Record<string, Cor> = { ...CORES, presente: '#46BE7166' };

interface PresencaProps extends DoPlantel, Pick<Props, 'aoTocar'> {
  estado: string;
  restricao: string | undefined;
  fechada: boolean;
}

/** The state has a line of its own under the name, so a tap moves nothing; and it draws only this athlete anew. */
const Presenca = memo(function Presenca({ id, nome, estado, restricao, fechada, aoTocar }: PresencaProps) {
  const { t, lang } = useI18n();
  const presente = estado === 'presente';
  const rotulo = presente ? t('sessaoInstancia.presente') : translate(lang, `sessaoInstancia.aus_${estado}`);
  return (
    <Tecla
      aria-label={[nome, rotulo, restricao].filter(Boolean).join(', ')}
      aria-live="polite"
      accessibilityHint={fechada ? undefined : t('sessaoInstancia.tocarMuda')}
      disabled={fechada}
      onPress={() => aoTocar(id)}
      borda={BORDAS[estado]}
      tinta={presente ? 'bom' : undefined}
      style={{ width: '48.8%', minHeight: 56 }}
    >
      <Text letra="forte" cor={presente ? 'bom' : 'textMuted'}>
        {/* Without the blanks, voice control takes name, state and restriction for one word. */}
        {`${nome} `}
      </Text>
      <Fila gap={4}>
        {presente && <Icon name="check" size={13} cor="bom" strokeWidth={2.6} />}
        <Text
          letra="detalhe"
          peso={presente || estado === POR_MARCAR ? 400 : 700}
          cor={CORES[estado]}
          style={{ flex: 1 }}
        >
          {`${rotulo} `}
        </Text>
      </Fila>
      {!!restricao && <Restricao texto={restricao} style={{ marginTop: 4 }} />}
    </Tecla>
  );
});
