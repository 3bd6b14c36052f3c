import { useI18n } from '@/shell/i18n';
import { Escolha, Input, Ligacao, Pilha } from '@/ui';
import { CampoDeData } from '@/ui/CampoDeData';
import { Acoes } from '../Acoes';
import { temFormaDeData } from '../datas';
import { METODOS, type PagamentoEscrito } from './formularios';

interface Props {
  escrito: PagamentoEscrito;
  /** Null closes the form. */
  escrever: (escrito: PagamentoEscrito | null) => void;
  ocupada: boolean;
  registar: (escrito: PagamentoEscrito) => void;
}

export function RegistarPagamento({ escrito, escrever, ocupada, registar }: Props) {
  const { t } = useI18n();
  return (
    <Pilha gap={10} style={{ marginTop: 8 }}>
      <Escolha
        legenda
        label={t('secretaria.metodo')}
        opcoes={METODOS.map((value) => ({ value, label: t(`secretaria.${value}`) }))}
        value={escrito.metodo}
        onChange={(metodo) => escrever({ ...escrito, metodo })}
      />
      <CampoDeData
        label={t('secretaria.dataPagamento')}
        placeholder={t('secretaria.formaDaData')}
        value={escrito.data}
        onChangeText={(data) => escrever({ ...escrito, data })}
      />
      <Input
        placeholder={t('secretaria.nota')}
        aria-label={t('secretaria.nota')}
        maxLength={300}
        value={escrito.nota}
        onChangeText={(nota) => escrever({ ...escrito, nota })}
      />
      <Acoes>
        <Ligacao
          label={t('secretaria.confirmarPagamento')}
          disabled={ocupada || !temFormaDeData(escrito.data)}
          onPress={() => registar(escrito)}
        />
        <Ligacao label={t('secretaria.cancelar')} cor="textMuted" onPress={() => escrever(null)} />
      </Acoes>
    </Pilha>
  );
}
