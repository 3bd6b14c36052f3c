import { useI18n } from '@/shell/i18n';
import { Campo, Cartao, Escolha, Fila, Label, Pilha, PrimaryButton, SecondaryButton } from '@/ui';
import { DatePicker } from '@/ui/DatePicker';
import { ESCALAS, type Escala } from './regras';

export interface TesteEscrito {
  disciplina: string;
  /** Null until one is chosen: then it is today. */
  data: string | null;
  escala: Escala;
  nota: string;
}

interface Props {
  teste: TesteEscrito;
  hoje: string;
  onChange: (teste: TesteEscrito) => void;
  aoGuardar: () => void;
  aoCancelar: () => void;
}

/** The form for a new test. Its owner keeps what is typed, so that it outlives a closed form. */
export function TesteNovo({ teste, hoje, onChange, aoGuardar, aoCancelar }: Props) {
  const { t } = useI18n();
  const mudar = (campos: Partial<TesteEscrito>) => onChange({ ...teste, ...campos });
  const ano = new Date().getFullYear();
  return (
    <Cartao cor="accent" gap={14}>
      <Campo
        label={t('escolar.disciplina')}
        placeholder={t('escolar.phDisciplina')}
        maxLength={80}
        value={teste.disciplina}
        onChangeText={(disciplina) => mudar({ disciplina })}
      />
      <Pilha gap={0}>
        <Label campo>{t('escolar.data')}</Label>
        <DatePicker
          seguida
          value={teste.data ?? hoje}
          onChange={(data) => mudar({ data })}
          minYear={ano - 1}
          maxYear={ano + 1}
        />
      </Pilha>
      <Escolha
        legenda
        label={t('escolar.escala')}
        opcoes={ESCALAS.map((value) => ({ value, label: t(`escolar.escala_${value}`) }))}
        value={teste.escala}
        onChange={(escala) => mudar({ escala })}
      />
      <Campo
        label={t('escolar.nota')}
        placeholder={t('escolar.phNota')}
        inputMode="decimal"
        value={teste.nota}
        onChangeText={(nota) => mudar({ nota })}
      />
      <Fila>
        <PrimaryButton label={t('escolar.guardar')} onPress={aoGuardar} style={{ flex: 1 }} />
        <SecondaryButton label={t('escolar.cancelar')} onPress={aoCancelar} style={{ flex: 1 }} />
      </Fila>
    </Cartao>
  );
}
