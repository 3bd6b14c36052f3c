import { useState } from 'react';
import { recarregarAVista } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import type { AbrirFicheiro } from '@/shell/useAbrirFicheiro';
import { Carregado, Cartao, Escolha, Lista, Pilha, Text } from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import { LinhasDoDesfecho } from '../LinhasDoDesfecho';
import type { Desfecho } from '../useDesfecho';
import { useMudanca } from '../useMudanca';
import { CartaoDoAtleta } from './CartaoDoAtleta';
import { type PastaAberta, PastaDoAtleta } from './PastaDoAtleta';
import { saiuDoClube } from './regras';
import { TiposDeDocumento } from './TiposDeDocumento';
import { useArquivo } from './useArquivo';
import { useSituacao } from './useSituacao';

const FILTROS = [
  [null, 'todos'],
  ['em_falta', 'filtroEmFalta'],
  ['a_caducar', 'filtroACaducar'],
  ['por_validar', 'filtroPorValidar'],
] as const;

interface Props {
  clube: number;
  desfecho: Desfecho;
  abrirFicheiro: AbrirFicheiro;
}

/** The office's tab of documents. */
export function Documentos({ clube, desfecho, abrirFicheiro }: Props) {
  const { t } = useI18n();
  const { carga, situacao, filtro, filtrar } = useSituacao(clube);
  // The open athlete's forms and their busy flag are kept here: that athlete's row leaves the list with a filter, or
  // when it is scrolled far away.
  const [pasta, setPasta] = useState<PastaAberta | null>(null);
  const escrever = (campos: Partial<PastaAberta>) => setPasta((aberta) => aberta && { ...aberta, ...campos });
  // A decision that ends late doesn't close a form that was opened meanwhile.
  const fecharDecisao = () =>
    setPasta((aberta) => (aberta && aberta.decisao === pasta?.decisao ? { ...aberta, decisao: null } : aberta));
  const arquivo = useArquivo(desfecho, recarregarAVista, fecharDecisao);
  const acaoDosTipos = useMudanca(desfecho, carga.recarregar);

  const primeiro = situacao?.tipos.find(({ ativo }) => ativo);
  const nova = { decisao: null, tipo: primeiro?.chave ?? null, validade: '' };
  const alternar = (atleta: string) => setPasta((aberta) => (aberta?.atleta === atleta ? null : { ...nova, atleta }));

  const filtros = (
    <Escolha
      label={t('secretaria.documentos')}
      opcoes={FILTROS.map(([value, texto]) => ({ value, label: t(`secretaria.${texto}`) }))}
      value={filtro}
      onChange={filtrar}
      style={{ paddingTop: 6, marginBottom: 12 }}
    />
  );
  const semAtletas = (
    <Cartao>
      <Text letra="nota">{t(filtro ? 'secretaria.semAtletas' : 'secretaria.clubeSemAtletas')}</Text>
    </Cartao>
  );
  return (
    <>
      <LinhasDoDesfecho desfecho={desfecho} recarga={carga.dados && carga.erro} repetir={carga.recarregar} />
      <Carregado carga={{ ...carga, dados: situacao }} semLogin={t('clube.semLogin')}>
        {({ atletas, tipos }) => (
          <Lista
            comCampos
            data={atletas}
            keyExtractor={({ atleta_id }) => atleta_id}
            renderItem={({ item }) => (
              <CartaoDoAtleta atleta={item} saiu={saiuDoClube(item, tipos)} alternar={alternar}>
                {pasta?.atleta === item.atleta_id && (
                  <PastaDoAtleta
                    clube={clube}
                    pasta={pasta}
                    escrever={escrever}
                    arquivo={arquivo}
                    abrirFicheiro={abrirFicheiro}
                    tipos={tipos}
                    recebe={!saiuDoClube(item, tipos)}
                    recarregarLista={carga.recarregar}
                  />
                )}
              </CartaoDoAtleta>
            )}
            topo={filtros}
            fundo={
              <Pilha gap={12}>
                <Carregado carga={carga}>{() => !atletas?.length && semAtletas}</Carregado>
                <TiposDeDocumento clube={clube} tipos={tipos} acao={acaoDosTipos} />
              </Pilha>
            }
            initialNumToRender={8}
            windowSize={5}
          />
        )}
      </Carregado>
      {/* Opening or closing a form moves the rows, and some of their actions don't ask before they act. */}
      <Resguardo key={`${pasta?.atleta} ${pasta?.decisao?.documento}`} />
    </>
  );
}
