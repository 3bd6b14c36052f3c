import type { TesteEscolar } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Input, Ligacao, Pilha, PrimaryButton, Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { notaTexto } from './regras';

interface Props {
  teste: TesteEscolar;
  /** The grade being typed; null while this row isn't edited. */
  edicao: string | null;
  /** Begins the edit with the present grade, and takes each change. Without it the grade can't be set. */
  aoEscrever?: (nota: string) => void;
  aoGuardar: () => void;
  aoApagar?: () => void;
}

export function LinhaDoTeste({ teste, edicao, aoEscrever, aoGuardar, aoApagar }: Props) {
  const { t } = useI18n();
  const { disciplina, data, nota, nota_max } = teste;
  const escrita = notaTexto(teste);
  const acao = (label: string) => ({ label, 'aria-label': `${label}: ${disciplina}` });
  return (
    <Cartao gap={6} style={{ paddingVertical: 12 }}>
      <Fila gap={12}>
        <Pilha gap={2} style={{ flex: 1 }}>
          <Text letra="forte">{disciplina}</Text>
          <Text letra="detalhe">{diaMesAno(data)}</Text>
        </Pilha>
        {escrita ? <Text letra="titulo">{escrita}</Text> : <Text letra="nota">{t('escolar.semNota')}</Text>}
      </Fila>
      {edicao !== null && aoEscrever ? (
        <Fila>
          <Input
            autoFocus
            aria-label={t('escolar.nota')}
            placeholder={`0–${nota_max}`}
            inputMode="decimal"
            value={edicao}
            onChangeText={aoEscrever}
            style={{ flex: 1, minWidth: 0 }}
          />
          <PrimaryButton block={false} label={t('escolar.guardar')} onPress={aoGuardar} />
        </Fila>
      ) : (
        (aoEscrever || aoApagar) && (
          <Fila gap={18}>
            {aoEscrever && (
              <Ligacao
                icon="plus"
                {...acao(t('escolar.porNota'))}
                onPress={() => aoEscrever(nota === null ? '' : String(nota).replace('.', ','))}
              />
            )}
            {aoApagar && <Ligacao icon="trash" cor="textMuted" {...acao(t('escolar.apagar'))} onPress={aoApagar} />}
          </Fila>
        )
      )}
    </Cartao>
  );
}
