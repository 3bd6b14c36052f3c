import { setTimeout as esperar } from 'node:timers/promises';
import type { Db } from '@/data/db';
import { MAX_BYTES } from '@/pose/servico/validarVideo';
import type { PedidoHttp, Resposta } from '../../http/api';
import { type Ficheiro, ler, objeto, umDe } from '../../http/entrada';
import { naoEncontrado, Recusa } from '../../http/recusa';
import { novoToken, resumo } from '../../http/segredos';
import { inserir } from '../../nucleo/inserir';
import type { Momento } from '../../nucleo/tabela';
import { metricasDeExemplo, type Vista } from './exemplos';
import { proximaResposta, type RespostaCombinada } from './respostas';
import { CAMINHO_DO_SERVICO, daquiA, lerTrabalho, VIDA_DO_TRABALHO_MS } from './trabalhos';

interface Dada {
  estado: number;
  corpo: object;
  esperaMs?: number;
}

const RECUSA = { message: 'O serviço recusou, como lhe foi pedido.' };
const tokenErrado = () => new Recusa(401, 'Este token não serve.');

function resultadoDe({ tipo, metricas }: RespostaCombinada, vista: Vista): object {
  const exemplo = { status: 'done', aviso: 'Exemplo: nada foi medido.' };
  switch (tipo) {
    case 'metricas':
      return { ...exemplo, metricas };
    case 'semMetricas':
      return exemplo;
    case 'erro':
    case 'expirada':
    case 'recusarEnvio':
    case 'semTrabalho':
      return { status: 'error', erro: 'A análise falhou, como foi pedido.' };
    default:
      return { ...exemplo, metricas: metricasDeExemplo(tipo === 'recusarConsultas' ? 'aceitavel' : tipo, vista) };
  }
}

async function receberVideo({ db, agora }: Momento, { token, corpo, origem }: PedidoHttp): Promise<Dada> {
  const chave = resumo(token ?? '');
  const licenca = await db.first<{ atleta: string; autor: number }>(
    'SELECT atleta, autor FROM tokens_de_envio WHERE resumo = ? AND expira > ?',
    [chave, agora],
  );
  if (!licenca) throw tokenErrado();
  const { vista, file } = ler({ vista: umDe('frontal', 'lateral'), file: objeto }, corpo);
  const { tamanho } = file as Partial<Ficheiro>;
  if (!tamanho) throw new Recusa(422, 'O vídeo está vazio.');
  if (tamanho > MAX_BYTES) throw new Recusa(413, 'O vídeo é demasiado grande.');
  await db.run('DELETE FROM tokens_de_envio WHERE resumo = ?', [chave]);

  const resposta = await proximaResposta(db, origem?.telefone ?? '');
  const { tipo, demoraMs = 0, estado = 503 } = resposta;
  if (tipo === 'recusarEnvio') return { estado, corpo: RECUSA, esperaMs: demoraMs };
  if (tipo === 'semTrabalho') return { estado: 200, corpo: {}, esperaMs: demoraMs };
  const trabalho = { job_id: novoToken(), read_token: novoToken() };
  await inserir(db, 'trabalhos_de_analise', {
    id: trabalho.job_id,
    leitura: resumo(trabalho.read_token),
    ...licenca,
    vista,
    resultado: JSON.stringify(resultadoDe(resposta, vista)),
    recusa: tipo === 'recusarConsultas' ? estado : null,
    acaba: daquiA(agora, demoraMs),
    expira: daquiA(agora, demoraMs + (tipo === 'expirada' ? 0 : VIDA_DO_TRABALHO_MS)),
  });
  return { estado: 202, corpo: trabalho };
}

async function consultar(momento: Momento, id: string, token: string | null): Promise<Dada> {
  const trabalho = await lerTrabalho(momento, id);
  // An unknown job is a 404 whatever the token: after a 401 the phone would go on asking for ever.
  if (!trabalho) throw naoEncontrado('Este trabalho expirou, ou nunca existiu.');
  if (trabalho.leitura !== resumo(token ?? '')) throw tokenErrado();
  if (trabalho.acaba <= momento.agora) return { estado: 200, corpo: JSON.parse(trabalho.resultado) };
  return trabalho.recusa
    ? { estado: trabalho.recusa, corpo: RECUSA }
    : { estado: 200, corpo: { status: 'processing' } };
}

function aplicar(momento: Momento, pedido: PedidoHttp): Promise<Dada> {
  const caminho = pedido.caminho.slice(CAMINHO_DO_SERVICO.length);
  if (pedido.metodo === 'POST' && caminho === '/jobs') return receberVideo(momento, pedido);
  const id = pedido.metodo === 'GET' && /^\/jobs\/(.+)$/.exec(caminho)?.[1];
  if (!id) throw naoEncontrado('Este endereço não existe no serviço de análise.');
  return consultar(momento, id, pedido.token);
}

/**
 * Stands in for the remote service that measures postures. It speaks that service's protocol and knows no sign-ins; it
 * never looks at a video, and answers what it was told to, or an example.
 */
export function criarServicoDeAnalise(db: Db, agora: () => string) {
  return async (pedido: PedidoHttp): Promise<Resposta> => {
    try {
      const { estado, corpo, esperaMs } = await db.transaction(async (tx) =>
        aplicar({ db: tx, agora: agora() }, pedido),
      );
      if (esperaMs) await esperar(esperaMs, undefined, { ref: false });
      return { estado, corpo, conta: null };
    } catch (erro) {
      if (!(erro instanceof Recusa)) throw erro;
      return { estado: erro.estado, corpo: { message: erro.message }, conta: null };
    }
  };
}
