import { carregarCatalogo, carregarRotinas } from '@/catalogue';
import { ligarConteudo } from '@/data/store';

export { RootLayout as default } from '@/shell/RootLayout';

ligarConteudo({
  catalogo: async () => (await carregarCatalogo()).SEED_EXERCICIOS,
  planosBase: async () => (await import('@/sessions/planosBase.dados')).SEED_SESSION_PLANS,
  rotina: async (chave) => {
    const { rotinaByKey, categoriaLivreInfo } = await carregarRotinas();
    const rotina = rotinaByKey(chave);
    if (!rotina) return null;
    const { nome, categoria } = rotina;
    return { nome, categoria, nomeDaCategoria: categoriaLivreInfo(categoria).nome };
  },
});
