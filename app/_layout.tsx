import { carregarCatalogo, carregarRotinas, VERSAO_DO_CATALOGO } from '@/catalogue';
import { ligarConteudo } from '@/data/store';
import Casa from './index';

export { RootLayout as default } from '@/frame/RootLayout';

ligarConteudo({
  versaoDoCatalogo: VERSAO_DO_CATALOGO,
  catalogo: carregarCatalogo,
  planosBase: async () => (await import('@/sessions/planosBase.dados')).SEED_SESSION_PLANS,
  rotina: async (chave) => {
    const { rotinaByKey, categoriaLivreInfo } = await carregarRotinas();
    const rotina = rotinaByKey(chave);
    if (!rotina) return null;
    const { nome, categoria } = rotina;
    return { nome, categoria, nomeDaCategoria: categoriaLivreInfo(categoria).nome };
  },
});

// Nearly every start shows the home: it loads while what surrounds it is drawn.
void Casa.preparar();
