import { useState } from 'react';
import type { ItemPlanoFisio } from '@/data/api';
import { apiCriarExercicioFisio, apiCriarPlanoFisio } from '@/data/api/fisio';
import { hoje } from '@/data/dias';
import type { Recarga } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { type Tocados, useFormulario } from '@/shell/useFormulario';
import type { RascunhoAEnviar } from '@/shell/useRascunho';
import { useTentativa } from '@/shell/useTentativa';
import { appAlert } from '@/ui';
import { type Ambito, itemDe, type Sugestao } from './regras';

/** An item of the plan being written; `chave` tells apart two of the same name. */
type ItemEscrito = ItemPlanoFisio & { chave: number };

const PLANO_EM_BRANCO = { titulo: '', objetivo: '', itens: [] as readonly ItemEscrito[] };
const EXERCICIO_EM_BRANCO = { nome: '', descricao: '' };
const EM_BRANCO = { ...PLANO_EM_BRANCO, exercicio: EXERCICIO_EM_BRANCO };
export type PlanoEscrito = Tocados<typeof EM_BRANCO>;

/** The plan being written, and the exercise that is created for it. Both outlast the form, and a load that fails. */
export function usePlanoNovo(
  atletaId: string,
  rascunho: RascunhoAEnviar<PlanoEscrito>,
  { conferirSeFalhar, recarregar }: Recarga,
) {
  const { t } = useI18n();
  const formulario = useFormulario(EM_BRANCO, rascunho);
  const { campos, mudar, agora } = formulario;
  const { exercicio } = campos;
  const tentativa = useTentativa(!campos.titulo && !campos.objetivo && !campos.itens.length, rascunho.envio);
  const [aberto, setAberto] = useState(formulario.alterado);
  const [ambito, setAmbito] = useState<Ambito>('mobilidade');
  const [aCriar, setACriar] = useState(!!exercicio.nome);
  const semLogin = t('fisioPlanos.signIn');
  const semMensagem = t('fisioPlanos.needInternet');

  const juntar = (escolhido: Pick<Sugestao, 'nome' | 'categoria'>) =>
    mudar(({ itens }) => {
      const chave = 1 + Math.max(0, ...itens.map((item) => item.chave));
      return { itens: [...itens, { ...itemDe(escolhido), chave }] };
    });

  const prescrever = useAcao(
    async ({ token }) => {
      const titulo = campos.titulo.trim();
      if (!titulo) return appAlert(t('fisioPlanos.needTitleTitle'), t('fisioPlanos.needTitleBody'));
      if (!campos.itens.length) return appAlert(t('fisioPlanos.emptyPlanTitle'), t('fisioPlanos.emptyPlanBody'));
      const novo = {
        atletaId,
        titulo,
        objetivo: campos.objetivo.trim() || undefined,
        inicio: hoje(),
        itens: campos.itens.map(({ chave, ...item }) => item),
        client_op_id: tentativa.aEnviar(),
      };
      const enviado = agora();
      await conferirSeFalhar(apiCriarPlanoFisio(token, novo));
      setAberto(false);
      // What was written while a slow network took the plan isn't thrown away.
      if (agora() === enviado) mudar(PLANO_EM_BRANCO);
      await recarregar();
    },
    { titulo: t('fisioPlanos.saveFailTitle'), semMensagem, semLogin },
  );

  const criar = useAcao(
    async ({ token }) => {
      const novo = {
        nome: exercicio.nome.trim(),
        categoria: ambito,
        descricao: exercicio.descricao.trim() || undefined,
      };
      const { exercicio: criado } = await conferirSeFalhar(apiCriarExercicioFisio(token, novo));
      setACriar(false);
      mudar({ exercicio: EXERCICIO_EM_BRANCO });
      await recarregar();
      juntar({ nome: criado.nome, categoria: ambito });
      appAlert(t('fisioPlanos.exCreatedTitle'), t('fisioPlanos.exCreatedBody'));
    },
    { titulo: t('fisioPlanos.createFailTitle'), semMensagem, semLogin },
  );

  return {
    formulario,
    aberto,
    abrir: () => setAberto(true),
    ambito,
    setAmbito,
    aCriar,
    setACriar,
    juntar,
    mudarItem: (chave: number, novos: Partial<ItemPlanoFisio>) =>
      mudar(({ itens }) => ({ itens: itens.map((item) => (item.chave === chave ? { ...item, ...novos } : item)) })),
    tirarItem: (chave: number) => mudar(({ itens }) => ({ itens: itens.filter((item) => item.chave !== chave) })),
    cancelar: () => {
      // The next plan is another record: it must not take the place of one whose reply was lost, and which the list
      // shows by now.
      tentativa.acabar();
      setAberto(false);
    },
    prescrever: prescrever.fazer,
    aPrescrever: prescrever.aFazer,
    criarExercicio: () => {
      if (exercicio.nome.trim()) void criar.fazer();
    },
  };
}

export type PlanoNovoAberto = ReturnType<typeof usePlanoNovo>;
