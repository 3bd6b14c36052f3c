import { useState } from 'react';
import {
  apiDocumentosDoClube,
  apiTiposDocumento,
  type FiltroDeDocumentos,
  type SituacaoDoAtleta,
  type TipoDocumento,
} from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useFiltrada } from '../useFiltrada';

interface Situacao {
  /** Also those that are switched off. */
  tipos: TipoDocumento[];
  /** Absent while the athletes of another filter are on their way. */
  atletas?: SituacaoDoAtleta[];
}

/** What a club asks for, and how its athletes stand. */
export function useSituacao(clube: number) {
  const [filtro, setFiltro] = useState<FiltroDeDocumentos | null>(null);
  const carga = useCarregar<Situacao>(
    ['documentosDoClube', clube, filtro],
    async ({ token }) => {
      const [{ atletas }, { tipos }] = await Promise.all([
        apiDocumentosDoClube(token, clube, filtro),
        apiTiposDocumento(token, clube, true),
      ]);
      return { atletas, tipos };
    },
    { esquecer: true },
  );
  const { dados, filtrar } = useFiltrada(carga, {
    nome: 'documentosDoClube',
    filtro,
    setFiltro,
    semLista: ({ tipos }) => ({ tipos }),
  });
  return { carga, situacao: dados, filtro, filtrar };
}
