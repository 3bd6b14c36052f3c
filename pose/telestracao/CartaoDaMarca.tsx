import type { MarcaDeTelestracao } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { BotaoDeIcone, Cartao, Input, Linha } from '@/ui';
import { alternarSelecao, type Mudar, mudarMarca, semMarca } from './edicao';
import { corDaMarca, MAX_TEXTO } from './marcas';
import { Pinta } from './Pinta';

interface Props {
  marca: MarcaDeTelestracao;
  selecionada: boolean;
  mudar: Mudar;
}

export function CartaoDaMarca({ marca, selecionada, mudar }: Props) {
  const { t } = useI18n();
  const { id, tipo, nome, texto, chaves } = marca;
  const ferramenta = t(`telestracao.${tipo}`);
  const posicoes = t(chaves.length === 1 ? 'telestracao.posicao' : 'telestracao.posicoes');
  const apagar = () => mudar((e) => semMarca(e, id));
  return (
    <Cartao cor={selecionada ? 'accent' : undefined} gap={0} style={{ paddingVertical: 6 }}>
      <Linha
        simples
        title={nome ?? ferramenta}
        subtitle={`${ferramenta} · ${chaves.length} ${posicoes}`}
        inicio={<Pinta cor={corDaMarca(marca)} />}
        fim={<BotaoDeIcone icon="x" label={t('telestracao.apagarMarca')} onPress={apagar} />}
        onPress={() => mudar((e) => alternarSelecao(e, id))}
      />
      {selecionada && tipo === 'texto' && (
        <Input
          aria-label={t('telestracao.textoCurto')}
          placeholder={t('telestracao.textoCurto')}
          maxLength={MAX_TEXTO}
          value={texto ?? ''}
          onChangeText={(novo) => mudar((e) => mudarMarca(e, id, (m) => ({ ...m, texto: novo })))}
          style={{ marginTop: 4, marginBottom: 10 }}
        />
      )}
    </Cartao>
  );
}
