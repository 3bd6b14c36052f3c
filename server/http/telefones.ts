import { criarAudiencia } from '@/data/criarAudiencia';
import type { ProdutoId } from '@/data/produto';
import { decodificar } from './rota';

/** The last part of a phone's host name says which edition runs on it. */
export const EDICOES: Readonly<Record<string, { produto: ProdutoId; nome: string; para: { pt: string; en: string } }>> =
  {
    orvel: {
      produto: 'orvel_quane',
      nome: 'Orvel Quane',
      para: {
        pt: 'Guarda-redes, os pais deles, e quem os treina',
        en: 'Goalkeepers, their parents, and those who coach them',
      },
    },
    brenn: {
      produto: 'brenn_sulo',
      nome: 'Brenn Sulo',
      para: {
        pt: 'Treinadores, fisioterapeutas e quem trabalha no clube',
        en: 'Coaches, physiotherapists, and those who work for the club',
      },
    },
    quiro: {
      produto: 'quiro_danvel',
      nome: 'Quiro Danvel',
      para: { pt: 'Jogadores de campo e os pais deles', en: 'Outfield players, and their parents' },
    },
  };

/**
 * What happens to a request instead of a plain answer. `recusar`: an error status, nothing applied. `cortar`: the
 * connection breaks before anything is applied. `perder`: applied, but the answer never arrives.
 */
type Efeito = 'recusar' | 'cortar' | 'perder';

export interface Falha {
  efeito: Efeito;
  /** Only requests of this method, or whose path begins like this. */
  metodo?: string;
  caminho?: string;
  /** How many requests it meets; without a number it stays until it is taken away. */
  vezes?: number;
  /** The status of `recusar`. */
  estado?: number;
}

export interface Condicoes {
  /** The API doesn't answer; the app's own files keep coming. */
  semRede: boolean;
  /** How long a request takes to arrive, and its answer to come back. */
  atrasoMs: number;
  respostaMs: number;
  /** Each of the two takes up to this much more, by chance. */
  variacaoMs: number;
  falhas: Falha[];
}

interface Registado {
  telefone: string;
  em: string;
  metodo: string;
  caminho: string;
  /** 0 when no answer was sent. */
  estado: number;
  ms: number;
  conta: number | null;
  corpo: unknown;
  resposta: unknown;
}

const normais = (): Condicoes => ({ semRede: false, atrasoMs: 0, respostaMs: 0, variacaoMs: 0, falhas: [] });
const MAXIMO_DE_REGISTOS = 2000;
/** What never enters the log: it is shown on a page and kept by tests. */
const SEGREDOS =
  /^(password|atual|nova|token|read_token|id_token|code|challenge|secret|otpauth_uri|recovery_codes|codigo|auth)$/;

/** The phones of this computer: each has its own network and its own lines in the log. */
export function criarTelefones() {
  const condicoes = new Map<string, Condicoes>();
  const registo: Registado[] = [];
  const { ouvir, avisar } = criarAudiencia<[telefone: string, condicoes: Condicoes]>();
  const de = (telefone: string): Condicoes => condicoes.get(telefone) ?? normais();

  return {
    condicoes: de,
    /** How long the next thing takes on its way to the server, or back. */
    demora: (telefone: string, via: 'atrasoMs' | 'respostaMs'): number =>
      de(telefone)[via] + de(telefone).variacaoMs * Math.random(),
    /** Sets the given conditions; the others go back to normal. */
    definir(
      telefone: string,
      { semRede = false, atrasoMs = 0, respostaMs = 0, variacaoMs = 0, falhas = [] }: Partial<Condicoes>,
    ): void {
      condicoes.set(telefone, { semRede, atrasoMs, respostaMs, variacaoMs, falhas: falhas.map((f) => ({ ...f })) });
      avisar(telefone, de(telefone));
    },
    /** Calls its listener each time a phone's conditions are set, until the returned function is called. */
    aoMudar: ouvir,
    /** The failure that is set for this request, if any; it uses up one of its `vezes`. */
    falhaPara(telefone: string, metodo: string, caminho: string): Falha | undefined {
      const { falhas } = de(telefone);
      const falha = falhas.find(
        (f) => f.vezes !== 0 && (!f.metodo || f.metodo === metodo) && (!f.caminho || caminho.startsWith(f.caminho)),
      );
      if (falha?.vezes) falha.vezes -= 1;
      return falha;
    },
    registar(linha: Registado): void {
      const caminho = semToken(linha.caminho);
      registo.push({ ...linha, caminho, corpo: semSegredos(linha.corpo), resposta: semSegredos(linha.resposta) });
      if (registo.length > MAXIMO_DE_REGISTOS) registo.shift();
    },
    registo: (telefone?: string): Registado[] => registo.filter((l) => !telefone || l.telefone === telefone),
    limparRegisto(telefone?: string): void {
      const ficam = telefone ? registo.filter((l) => l.telefone !== telefone) : [];
      registo.splice(0, registo.length, ...ficam);
    },
  };
}
export type Telefones = ReturnType<typeof criarTelefones>;

/** An address without the secret that some have in them, like that of a share link. */
const semToken = (endereco: string) => endereco.replace(/([?&]token=|\/partilha\/)[^&/]+/, '$1•••');

function semSegredos(valor: unknown): unknown {
  if (typeof valor === 'string') return semToken(valor);
  if (Array.isArray(valor)) return valor.length > 50 ? `${valor.length} linhas` : valor.map(semSegredos);
  if (!valor || typeof valor !== 'object') return valor;
  return Object.fromEntries(
    Object.entries(valor).map(([k, v]) => [k, SEGREDOS.test(k) ? '•••' : k === 'base64' ? '…' : semSegredos(v)]),
  );
}

export interface Destino {
  telefone: string;
  produto: ProdutoId | null;
  /** What the browser's tab says: whose phone it is, and its edition. */
  titulo: string;
  caminho: string;
}

const PREFIXO = /^\/_telefone\/([^/]+)(\/.*)?$/;

/**
 * Tells which phone a request comes from: by its host name or, for callers that can't resolve names under
 * `localhost`, by an address that begins with `/_telefone/<name>`. Null for any other host: a page on the internet
 * could otherwise reach this server under a name of its own.
 */
export function destinoDe(host: string, caminho: string): Destino | null {
  const nome = host.replace(/:\d+$/, '').toLowerCase();
  const prefixo = PREFIXO.exec(caminho);
  const ehEsteComputador = nome === 'localhost' || nome === '127.0.0.1' || nome === '[::1]';
  if (!ehEsteComputador && !nome.endsWith('.localhost')) return null;
  const telefone = ehEsteComputador ? decodificar(prefixo?.[1] ?? '') : nome.slice(0, -'.localhost'.length);
  const partes = telefone.split('.');
  const edicao = EDICOES[partes.at(-1) ?? ''];
  return {
    telefone,
    produto: edicao?.produto ?? null,
    titulo: `${partes[0]} · ${edicao?.nome}`,
    caminho: ehEsteComputador && prefixo ? (prefixo[2] ?? '/') : caminho,
  };
}
