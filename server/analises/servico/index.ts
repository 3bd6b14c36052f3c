import type { apiPoseUploadToken } from '@/data/api';
import { texto } from '../../http/entrada';
import { CONTA, rota, TODOS } from '../../http/rota';
import { novoToken, resumo } from '../../http/segredos';
import type { Familia } from '../../nucleo/familia';
import { inserir } from '../../nucleo/inserir';
import { exigirEscrita, QUEM_ESCREVE } from '../direitos';
import { exigirAnaliseLigada } from '../interruptor';
import { CAMPOS_DA_RESPOSTA } from './respostas';
import { CAMINHO_DO_SERVICO, daquiA, tabelas, VIDA_DO_TOKEN_MS } from './trabalhos';

const rotas = [
  rota({
    metodo: 'POST',
    caminho: '/pose/upload-token',
    quem: { ...CONTA, nome: QUEM_ESCREVE },
    entrada: { atleta_id: texto({ min: 1, max: 100 }) },
    async faz(pedido): ReturnType<typeof apiPoseUploadToken> {
      const { db, conta, agora, origem } = pedido;
      const atleta = (await exigirEscrita(pedido, pedido.corpo.atleta_id)).id;
      await exigirAnaliseLigada(db, atleta);
      const token = novoToken();
      const expira = daquiA(agora, VIDA_DO_TOKEN_MS);
      await inserir(db, 'tokens_de_envio', { resumo: resumo(token), atleta, autor: conta.id, expira });
      return { uploadUrl: (origem?.api ?? '') + CAMINHO_DO_SERVICO, token };
    },
  }),
];

/** The name of the phone that gets the answer. A phone that is connected by cable has none, so this may be empty. */
const telefone = texto({ max: 200 });

const acoes = [
  rota({
    metodo: 'POST',
    caminho: '/_dev/servico-de-analise',
    quem: TODOS,
    entrada: { telefone, ...CAMPOS_DA_RESPOSTA },
    async faz({ db, corpo: { telefone: para, ...resposta } }) {
      await inserir(db, 'respostas_combinadas', { telefone: para.trim(), resposta: JSON.stringify(resposta) });
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/_dev/servico-de-analise/retirar',
    quem: TODOS,
    entrada: { id: texto() },
    async faz({ db, corpo }) {
      await db.run('DELETE FROM respostas_combinadas WHERE id = ?', [corpo.id]);
    },
  }),
];

/** Our server's side of the analysis service: its upload tokens, and telling the stand-in what to answer. */
export const SERVICO_DE_ANALISE: Familia = { tabelas, rotas, acoes };
