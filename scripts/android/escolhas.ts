import { CONJUNTOS, configuracao, type Definicoes } from '@/app.config';
import { CHAVE_DO_TEMPO_REAL } from '@/server/salas/tempoReal/chave';

interface Escolhas {
  /** The settings to build with. */
  definicoes: Definicoes;
  /** The ports of this computer that the phones must reach as their own. */
  portas: number[];
  /** What the app will have, and what it won't. */
  resumo: string[];
  /** Settings that would give an app that doesn't work. */
  erros: string[];
}

const NOMES: Record<keyof typeof CONJUNTOS, string> = {
  tempoReal: 'Real-time channel',
  push: 'Push notifications',
  atualizacoes: 'Updates over the air',
};

/** Without a service of its own the app talks to the server of `npm start`, whose log knows it as `android`. */
function deDesenvolvimento(porta: string): Definicoes {
  return {
    API_BASE: `http://localhost:${porta}/_telefone/android/api`,
    REVERB_KEY: CHAVE_DO_TEMPO_REAL,
    REVERB_HOST: 'localhost',
    REVERB_PORT: porta,
    REVERB_SCHEME: 'http',
  };
}

/** Decides what is built from the settings; `existe` tells whether a file is there. */
export function escolher(pedidas: Definicoes, existe: (ficheiro: string) => boolean): Escolhas {
  const definicoes = pedidas.API_BASE ? pedidas : { ...pedidas, ...deDesenvolvimento(pedidas.PORT || '8080') };
  const { name, extra = {} } = configuracao(definicoes);
  const erros: string[] = [];
  const portas = new Set<number>();

  function verEndereco(nome: string, endereco: string): void {
    const url = URL.canParse(endereco) ? new URL(endereco) : null;
    const local = url?.hostname === 'localhost';
    if (url?.protocol !== 'https:' && !(url?.protocol === 'http:' && local)) {
      erros.push(`${nome}: “${endereco}” must begin with https://; the app uses http:// for localhost alone.`);
    } else if (local) {
      portas.add(Number(url.port || (url.protocol === 'http:' ? 80 : 443)));
    }
  }

  if (pedidas.PRODUTO && pedidas.PRODUTO !== extra.produto)
    erros.push(`PRODUTO: there is no edition “${pedidas.PRODUTO}”.`);
  verEndereco('API_BASE', extra.apiBase);
  if (!extra.apiBase.endsWith('/api')) erros.push(`API_BASE: “${extra.apiBase}” must end in /api.`);
  const { host, port, scheme } = extra.tempoReal;
  if (host) verEndereco('REVERB_HOST', `${scheme}://${host}:${port}`);
  if (definicoes.UPDATES_URL) verEndereco('UPDATES_URL', definicoes.UPDATES_URL);
  if (definicoes.PRIVACY_URL) verEndereco('PRIVACY_URL', definicoes.PRIVACY_URL);
  const doGoogle = definicoes.GOOGLE_SERVICES_FILE;
  if (doGoogle && !existe(doGoogle)) erros.push(`GOOGLE_SERVICES_FILE: there is no file “${doGoogle}”.`);

  const estado = (nome: string, precisa: readonly string[]) => {
    const emFalta = precisa.filter((definicao) => !definicoes[definicao]);
    return `${nome}: ${emFalta.length ? `no (${emFalta.join(', ')} missing)` : 'yes'}`;
  };
  const resumo = [
    `Edition: ${name}`,
    `Service: ${extra.apiBase}${pedidas.API_BASE ? '' : ' (the server of npm start, through the cable)'}`,
    ...Object.entries(CONJUNTOS).map(([qual, precisa]) => estado(NOMES[qual as keyof typeof NOMES], precisa)),
    estado('Signing in with Google', ['GOOGLE_WEB_CLIENT_ID']),
    estado("Families' requests about their data", ['SUPPORT_EMAIL', 'PRIVACY_URL']),
  ];
  return { definicoes, portas: [...portas], resumo, erros };
}
