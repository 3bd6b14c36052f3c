import { memo } from 'react';
import { translate, useI18n } from '@/shell/i18n';
import { type Cor, Espera, Fila, Icon, Label, Pilha, Text } from '@/ui';
import { estadoDePresenca, type Registo } from '../presencas';
import type { DoPlantel } from './plantel';
import { Tecla } from './Tecla';

interface Props {
  sessao: Registo;
  /** Null while the server is asked for it. */
  plantel: DoPlantel[] | null;
  aoTocar: (atleta: string) => void;
}

export function Presencas({ sessao, plantel, aoTocar }: Props) {
  const { t } = useI18n();
  if (!plantel) return <Espera />;
  const fechada = sessao.status === 'realizada';
  const presentes = plantel.filter(({ id }) => estadoDePresenca(sessao, id) === 'presente').length;
  return (
    <Pilha>
      <Label style={{ marginBottom: 0 }}>
        {t('sessaoInstancia.presencasDone', { presentes, total: plantel.length })}
      </Label>
      {plantel.length === 0 && <Text letra="nota">{t('sessaoInstancia.semAtletas')}</Text>}
      {plantel.length > 0 && !fechada && <Text letra="detalhe">{t('sessaoInstancia.presencasAjuda')}</Text>}
      <Fila quebra entre gap={0} style={{ alignItems: 'stretch', rowGap: 8 }}>
        {plantel.map(({ id, nome }) => (
          <Presenca key={id} {...{ id, nome, fechada, aoTocar }} estado={estadoDePresenca(sessao, id)} />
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
        <Text letra="detalhe" peso={presente ? 400 : 700} cor={CORES[estado]} style={{ flex: 1 }}>
          {rotulo}
        </Text>
      </Fila>
    </Tecla>
  );
});
