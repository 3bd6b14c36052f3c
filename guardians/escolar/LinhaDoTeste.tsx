import type { TesteEscolar } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { useFormulario } from '@/shell/useFormulario';
import { Cartao, escreverNumero, Fila, Input, Ligacao, Pilha, PrimaryButton, Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { notaTexto } from './regras';

interface Props {
  teste: TesteEscolar;
  emEdicao: boolean;
  /** Begins the edit. Without it the grade can't be set. */
  aoEditar?: () => void;
  /** Takes the typed grade; undefined when it wasn't changed. */
  aoGuardar: (nota: string | undefined) => void;
  aoApagar?: () => void;
}

export function LinhaDoTeste({ teste, emEdicao, aoEditar, aoGuardar, aoApagar }: Props) {
  const { t } = useI18n();
  const { disciplina, data } = teste;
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
      {emEdicao && aoEditar ? (
        <PorNota teste={teste} aoGuardar={aoGuardar} />
      ) : (
        (aoEditar || aoApagar) && (
          <Fila gap={18}>
            {aoEditar && (
              <Ligacao icon="plus" {...acao(t(escrita ? 'escolar.mudarNota' : 'escolar.porNota'))} onPress={aoEditar} />
            )}
            {aoApagar && <Ligacao icon="trash" cor="textMuted" {...acao(t('escolar.apagar'))} onPress={aoApagar} />}
          </Fila>
        )
      )}
    </Cartao>
  );
}

function PorNota({ teste: { nota, nota_max }, aoGuardar }: Pick<Props, 'teste' | 'aoGuardar'>) {
  const { t } = useI18n();
  const { campos, mudados, mudar } = useFormulario({ nota: nota == null ? '' : escreverNumero(nota) });
  return (
    <Fila>
      <Input
        autoFocus
        aria-label={t('escolar.nota')}
        placeholder={`0–${nota_max}`}
        inputMode="decimal"
        value={campos.nota}
        onChangeText={(escrita) => mudar({ nota: escrita })}
        style={{ flex: 1, minWidth: 0 }}
      />
      <PrimaryButton block={false} label={t('escolar.guardar')} onPress={() => aoGuardar(mudados.nota)} />
    </Fila>
  );
}
