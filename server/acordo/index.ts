import type { PedidoHttp, Resposta } from '../http/api';
import { Conteudo } from '../http/rota';
import { ADMINISTRACAO } from './administracao';
import { ANALISES } from './analises';
import { ATLETAS } from './atletas';
import { CLUBES } from './clubes';
import { CONTAS } from './contas';
import { ENCARREGADOS } from './encarregados';
import { EQUIPAS } from './equipas';
import { EXERCICIOS } from './exercicios';
import { type Acordo, acrescento, esquema, type Forma, inteiro, leitura, qualquer, texto } from './formas';
import { JOGOS } from './jogos';
import { AVISOS, SALAS } from './salas';
import { SAUDE } from './saude';
import { SYNC } from './sync';
import { TREINOS } from './treinos';

const ACORDO: Acordo = {
  ...CONTAS,
  ...SYNC,
  ...ATLETAS,
  ...ENCARREGADOS,
  ...CLUBES,
  ...EQUIPAS,
  ...EXERCICIOS,
  ...TREINOS,
  ...SALAS,
  ...ANALISES,
  ...JOGOS,
  ...SAUDE,
  ...ADMINISTRACAO,
};
const NADA = {};
const RECUSA = {
  message: texto,
  'errors? modulo? atual?': qualquer,
  conta_eliminada: acrescento(inteiro, "a deleted account's records stay on the phone"),
};

const padraoDe = (endereco: string) =>
  new RegExp(`^${endereco.replace(/[^ /]+\|[^ /]+/g, '($&)').replace(/:\w+/g, '[^/]+')}$`);
const ENDERECOS = Object.entries(ACORDO)
  .map(([endereco, acordado]) => ({ endereco, padrao: padraoDe(endereco), ...acordado }))
  // A fixed part wins over a parameter.
  .sort((a, b) => a.endereco.split(':').length - b.endereco.split(':').length);

export interface OpcoesDoAcordo {
  /** False makes of this server one that knows only what is agreed. */
  acrescentos: boolean;
  /** Hears in one line of what breaks the agreement, or stands nowhere in it. */
  quebrou: (linha: string) => void;
}

/** Holds what the app asks, and what it is told, against the agreement. */
export function criarAcordo({ acrescentos, quebrou }: OpcoesDoAcordo) {
  function ver<T>(onde: string, forma: Forma, valor: T): T {
    leitura.acrescentos = acrescentos;
    const { data, error } = esquema(forma).safeParse(valor);
    for (const { path, message } of error?.issues ?? []) {
      // Of a list's many rows with one fault, one line is enough.
      const campos = path.filter((parte) => typeof parte === 'string');
      quebrou(`${[onde, ...campos].join('.')}: ${message}`);
    }
    return error ? valor : (data as T);
  }

  return {
    async cumprir(http: PedidoHttp, responder: (http: PedidoHttp) => Promise<Resposta>): Promise<Resposta> {
      const pedido = `${http.metodo} ${http.caminho}`;
      const acordado = ENDERECOS.find(({ padrao }) => padrao.test(pedido));
      if (!acordado) quebrou(`${pedido}: not in the agreement`);
      if (!acordado || (acordado.acrescento && !acrescentos)) {
        return { estado: 404, corpo: { message: 'Este endereço não existe na API.' }, conta: null };
      }
      const { endereco, consulta = NADA, pede = NADA, responde } = acordado;
      const perguntas = ver(`${endereco} consulta`, consulta, Object.fromEntries(http.consulta));
      const resposta = await responder({
        ...http,
        acrescentos,
        consulta: new URLSearchParams(Object.entries(perguntas).filter(([, valor]) => valor !== undefined)),
        corpo: ver(`${endereco} pede`, pede, http.corpo ?? {}),
      });
      const { estado, corpo } = resposta;
      if (corpo instanceof Conteudo) return resposta;
      if (estado >= 300) return { ...resposta, corpo: ver(`${endereco} ${estado}`, RECUSA, corpo) };
      if (responde) return { ...resposta, corpo: ver(`${endereco} responde`, responde, corpo) };
      return { ...resposta, corpo: undefined };
    },
    /** What a room's channel tells the phones. */
    avisar: (evento: string, dados: object) => {
      const forma = AVISOS[evento];
      if (forma) return ver(`${evento} diz`, forma, dados);
      // What the channels' own protocol says isn't ours.
      if (!evento.startsWith('pusher')) quebrou(`${evento}: not in the agreement`);
      return dados;
    },
  };
}
