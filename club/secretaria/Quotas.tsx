import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import type { MudancaDePrestacao } from '@/data/api';
import { apiMudarPrestacao, apiPagarPrestacao } from '@/data/api/quotas';
import { useI18n } from '@/shell/i18n';
import { Aviso, Carregado, Espera, Lista, Pilha } from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import { LinhasDoDesfecho } from '../LinhasDoDesfecho';
import type { Desfecho } from '../useDesfecho';
import { useMudanca } from '../useMudanca';
import { CriarQuota } from './CriarQuota';
import { Fatia } from './Fatia';
import { FiltroETotais } from './FiltroETotais';
import { lerPagamento, type PagamentoEscrito, pagamentoDe } from './formularios';
import { LinhaDaPrestacao } from './LinhaDaPrestacao';
import { ListaDeQuotas } from './ListaDeQuotas';
import { RegistarPagamento } from './RegistarPagamento';
import { useLivro } from './useLivro';

/** The office's tab of fees and instalments. */
export function Quotas({ clube, desfecho }: { clube: number; desfecho: Desfecho }) {
  const { t } = useI18n();
  const ecra = useWindowDimensions();
  const { carga, livro, filtro, filtrar } = useLivro(clube);
  const acao = useMudanca(desfecho, carga.recarregar);
  // The payment form is kept here because its row leaves the list with a filter, or when it is scrolled far away.
  const [pagamento, setPagamento] = useState<PagamentoEscrito | null>(null);
  const [emEdicao, setEmEdicao] = useState<number | null>(null);

  const fechar = (id: number) => setPagamento((aberto) => (aberto?.prestacao === id ? null : aberto));
  const registar = (escrito: PagamentoEscrito) =>
    acao.fazer(async (token) => {
      await apiPagarPrestacao(token, clube, escrito.prestacao, lerPagamento(escrito));
      fechar(escrito.prestacao);
      return t('secretaria.feito');
    });
  const mudar = (prestacao: number, mudanca: MudancaDePrestacao) =>
    acao.fazer(async (token) => {
      await apiMudarPrestacao(token, clube, prestacao, mudanca);
      fechar(prestacao);
      return t('secretaria.feito');
    });

  const topo = livro && (
    <Pilha gap={12}>
      <CriarQuota clube={clube} acao={acao} quotas={livro.quotas.length} />
      <ListaDeQuotas clube={clube} acao={acao} quotas={livro.quotas} emEdicao={emEdicao} setEmEdicao={setEmEdicao} />
      <FiltroETotais filtro={filtro} filtrar={filtrar} totais={livro.totais} />
    </Pilha>
  );
  // The spinner is as tall as the rows that it stands for, or the list would shrink and carry the filter away from
  // under the finger.
  const espera = <Espera style={{ height: ecra.height, justifyContent: 'flex-start' }} />;
  const fundo = (
    <Fatia lugar="fundo">
      <Carregado carga={carga} espera={espera}>
        {({ prestacoes }) =>
          !prestacoes?.length && (
            <Aviso texto={t(filtro ? 'secretaria.semPrestacoes' : 'secretaria.aindaSemPrestacoes')} />
          )
        }
      </Carregado>
    </Fatia>
  );
  return (
    <>
      <LinhasDoDesfecho desfecho={desfecho} recarga={carga.dados && carga.erro} repetir={carga.recarregar} />
      <Carregado carga={{ ...carga, dados: livro }} semLogin={t('clube.semLogin')}>
        {({ prestacoes }) => (
          <Lista
            comCampos
            data={prestacoes}
            keyExtractor={({ id }) => String(id)}
            renderItem={({ item }) => (
              <LinhaDaPrestacao
                prestacao={item}
                ocupada={acao.aFazer}
                pagar={() => setPagamento(pagamentoDe(item))}
                mudar={mudar}
                formulario={
                  pagamento?.prestacao === item.id && (
                    <RegistarPagamento
                      escrito={pagamento}
                      escrever={setPagamento}
                      ocupada={acao.aFazer}
                      registar={registar}
                    />
                  )
                }
              />
            )}
            topo={topo}
            fundo={fundo}
            initialNumToRender={2}
            windowSize={5}
          />
        )}
      </Carregado>
      {/* A form that closes moves the rows: a second tap on "Cancelar" would cancel the next child's instalment. */}
      <Resguardo key={`${emEdicao} ${pagamento?.prestacao}`} />
    </>
  );
}
