import { memo } from 'react';
import { translate, useI18n } from '@/shell/i18n';
import { type Cor, Espera, Fila, Icon, Label, Ligacao, Pilha, Text } from '@/ui';
import { estadoDePresenca, estadoMarcado, type Registo } from '../presencas';
import type { DoPlantel, Plantel } from './plantel';
import { MAOS_FRIAS, Tecla } from './Tecla';

interface Props {
  sessao: Registo;
  /** Null while the server is asked for it. */
  plantel: Plantel | null;
  aoTocar: (atleta: string) => void;
  /** Marks those as present who aren't marked. */
  aoMarcarTodos: () => void;
}

const POR_MARCAR = 'porMarcar';

export function Presencas({ sessao, plantel, aoTocar, aoMarcarTodos }: Props) {
  const { t } = useI18n();
  if (!plantel) return <Espera />;
  const { atletas, substituto } = plantel;
  const fechada = sessao.status === 'realizada';
  const estadoDe = (id: string) =>
    substituto ? (estadoMarcado(sessao, id) ?? POR_MARCAR) : estadoDePresenca(sessao, id);
  const estados = atletas.map(({ id }) => estadoDe(id));
  const presentes = estados.filter((estado) => estado === 'presente').length;
  const titulo = substituto
    ? t('sessaoInstancia.presencasSemPlantel', { presentes })
    : t('sessaoInstancia.presencasDone', { presentes, total: atletas.length });
  return (
    <Pilha>
      <Fila entre>
        <Label style={{ marginBottom: 0 }}>{titulo}</Label>
        {substituto && !fechada && atletas.length > 0 && (
          // It stays when all are marked, or the names would move from under the finger.
          <Ligacao
            label={t('sessaoInstancia.marcarTodos')}
            disabled={!estados.includes(POR_MARCAR)}
            onPress={aoMarcarTodos}
            style={{ minHeight: MAOS_FRIAS }}
          />
        )}
      </Fila>
      {atletas.length === 0 && <Text letra="nota">{t('sessaoInstancia.semAtletas')}</Text>}
      {atletas.length > 0 && !fechada && (
        <Text letra="detalhe">
          {t(substituto ? 'sessaoInstancia.presencasAjudaSemPlantel' : 'sessaoInstancia.presencasAjuda')}
        </Text>
      )}
      <Fila quebra entre gap={0} style={{ alignItems: 'stretch', rowGap: 8 }}>
        {atletas.map(({ id, nome }) => (
          <Presenca key={id} {...{ id, nome, fechada, aoTocar }} estado={estadoDe(id)} />
        ))}
      </Fila>
    </Pilha>
  );
}

const CORES: Record<string, Cor> = { presente: 'bom', justificada: 'aviso', dispensado: '#6FA8DC' };
const BORDAS: Record<string, Cor> = { ...CORES, presente: '#46BE7166' };

interface PresencaProps extends DoPlantel, Pick<Props, 'aoTocar'> {
  estado: string;
  fechada: boolean;
}

/** The state has a line of its own under the name, so a tap moves nothing; and it draws only this athlete anew. */
const Presenca = memo(function Presenca({ id, nome, estado, fechada, aoTocar }: PresencaProps) {
  const { t, lang } = useI18n();
  const presente = estado === 'presente';
  const rotulo = presente ? t('sessaoInstancia.presente') : translate(lang, `sessaoInstancia.aus_${estado}`);
  return (
    <Tecla
      aria-label={`${nome}, ${rotulo}`}
      aria-live="polite"
      accessibilityHint={fechada ? undefined : t('sessaoInstancia.tocarMuda')}
      disabled={fechada}
      onPress={() => aoTocar(id)}
      borda={BORDAS[estado]}
      tinta={presente ? 'bom' : undefined}
      style={{ width: '48.8%', minHeight: 56 }}
    >
      <Text letra="forte" cor={presente ? 'bom' : 'textMuted'}>
        {/* Without the blank, voice control takes name and state for one word. */}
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
          {rotulo}
        </Text>
      </Fila>
    </Tecla>
  );
});
