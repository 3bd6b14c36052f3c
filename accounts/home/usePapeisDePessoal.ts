import { apiMinhasEntidades, apiPapeisDePessoal } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { clubesComVisao, comNome } from './regras';

/** What somebody does for a club or as an assistant; with `dirigente` also the clubs that a director runs. */
export const usePapeisDePessoal = (dirigente: boolean) =>
  useCarregar(['papeis-de-pessoal', dirigente], async ({ token }) => {
    const [papeis, entidades] = await Promise.all([
      apiPapeisDePessoal(token),
      dirigente ? apiMinhasEntidades(token).catch(() => null) : null,
    ]);
    const geridas = entidades?.geridas ?? [];
    return {
      ...papeis,
      visao: clubesComVisao(geridas, papeis),
      administrativo: papeis.administrativo.map(comNome),
      gerido: geridas[0]?.id,
    };
  });
