import { useState } from 'react';
import { apiCriarExercicioFisio, apiCriarPlanoFisio, type ItemPlanoFisio } from '@/data/api';
import { hoje } from '@/data/dias';
import type { Recarga } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert } from '@/ui';
import { type Ambito, itemDe, type Sugestao } from './regras';

/** An item of the plan being written; `chave` tells apart two of the same name. */
type ItemEscrito = ItemPlanoFisio & { chave: number };

const PLANO_EM_BRANCO = { titulo: '', objetivo: '', itens: [] as readonly ItemEscrito[] };
const EXERCICIO_EM_BRANCO = { aberto: false, nome: '', descricao: '' };

/** The plan being written, and the exercise that is created for it. Both outlast the form, and a load that fails. */
export function useRascunho(atletaId: string, { conferirSeFalhar, recarregar }: Recarga) {
  const { t } = useI18n();
  const [aberto, setAberto] = useState(false);
  const [plano, setPlano] = useState(PLANO_EM_BRANCO);
  const [ambito, setAmbito] = useState<Ambito>('mobilidade');
  const [exercicio, setExercicio] = useState(EXERCICIO_EM_BRANCO);
  const semSessao = t('fisioPlanos.signIn');
  const semMensagem = t('fisioPlanos.needInternet');

  const juntar = (escolhido: Pick<Sugestao, 'nome' | 'categoria'>) =>
    setPlano((antes) => {
      const chave = 1 + Math.max(0, ...antes.itens.map((item) => item.chave));
      return { ...antes, itens: [...antes.itens, { ...itemDe(escolhido), chave }] };
    });

  const prescrever = useAcao(
    async ({ token }) => {
      const titulo = plano.titulo.trim();
      if (!titulo) return appAlert(t('fisioPlanos.needTitleTitle'), t('fisioPlanos.needTitleBody'));
      if (!plano.itens.length) return appAlert(t('fisioPlanos.emptyPlanTitle'), t('fisioPlanos.emptyPlanBody'));
      const novo = {
        atletaId,
        titulo,
        objetivo: plano.objetivo.trim() || undefined,
        inicio: hoje(),
        itens: plano.itens.map(({ chave, ...item }) => item),
      };
      await conferirSeFalhar(apiCriarPlanoFisio(token, novo));
      setAberto(false);
      // What was written while a slow network took the plan isn't thrown away.
      setPlano((agora) => (agora === plano ? PLANO_EM_BRANCO : agora));
      await recarregar();
    },
    { titulo: t('fisioPlanos.saveFailTitle'), semMensagem, semSessao },
  );

  const criar = useAcao(
    async ({ token }) => {
      const novo = {
        nome: exercicio.nome.trim(),
        categoria: ambito,
        descricao: exercicio.descricao.trim() || undefined,
      };
      const { exercicio: criado } = await conferirSeFalhar(apiCriarExercicioFisio(token, novo));
      setExercicio(EXERCICIO_EM_BRANCO);
      await recarregar();
      juntar({ nome: criado.nome, categoria: ambito });
      appAlert(t('fisioPlanos.exCreatedTitle'), t('fisioPlanos.exCreatedBody'));
    },
    { titulo: t('fisioPlanos.createFailTitle'), semMensagem, semSessao },
  );

  return {
    ...{ aberto, setAberto, plano, setPlano, ambito, setAmbito, exercicio, setExercicio, juntar },
    mudarItem: (chave: number, campos: Partial<ItemPlanoFisio>) =>
      setPlano((antes) => ({
        ...antes,
        itens: antes.itens.map((item) => (item.chave === chave ? { ...item, ...campos } : item)),
      })),
    tirarItem: (chave: number) =>
      setPlano((antes) => ({ ...antes, itens: antes.itens.filter((item) => item.chave !== chave) })),
    prescrever: prescrever.fazer,
    aPrescrever: prescrever.aFazer,
    criarExercicio: () => {
      if (exercicio.nome.trim()) void criar.fazer();
    },
  };
}

export type Rascunho = ReturnType<typeof useRascunho>;
