import { readdirSync, readFileSync } from 'node:fs';
import { SourceMap } from 'node:module';
import { join } from 'node:path';
import { Script } from 'node:vm';

const PASTA = 'dist-pacote/_expo/static/js/android';

const ler = (fim: string) => readFileSync(join(PASTA, readdirSync(PASTA).find((f) => f.endsWith(fim)) ?? fim), 'utf8');

let compilado: Script | undefined;
let mapa: SourceMap | undefined;

/** The release bundle, compiled once for all the phones of this process. */
export function pacote(): Script {
  compilado ??= new Script(ler('.js'), { filename: 'pacote.js' });
  return compilado;
}

/** The files that went into the bundle. */
export const fontesDoPacote = (): string[] => JSON.parse(ler('.map')).sources;

/** The places in the sources that a stack trace of the bundle passes through, innermost first. */
export function lugaresDe(pilha: string): string[] {
  return [...pilha.matchAll(/pacote\.js:(\d+):(\d+)/g)].flatMap(([, linha, coluna]) => {
    mapa ??= new SourceMap(JSON.parse(ler('.map')));
    const origem = mapa.findEntry(Number(linha) - 1, Number(coluna) - 1);
    return 'originalSource' in origem && origem.originalSource
      ? `${origem.originalSource.replace(/^\//, '')}:${origem.originalLine + 1}`
      : [];
  });
}

export const ehDaApp = (lugar: string): boolean => !/node_modules\/|^\W|^__/.test(lugar);

/** A message of the bundle without its stack trace, but with the places in the app's own files that it names. */
export function explicar(mensagem: string, pilha = ''): string {
  const texto = mensagem.split(/\n\s*at |\n\nThis error is located/)[0] ?? '';
  const lugares = lugaresDe(pilha + mensagem);
  const daApp = [...new Set(lugares.filter(ehDaApp))];
  const ajuda = /native module|TurboModuleRegistry/i.test(texto)
    ? ['Its stand-in belongs in e2e/android/nativo/.']
    : [];
  return [texto, ...(daApp.length ? daApp : lugares).slice(0, 3).map((lugar) => `in ${lugar}`), ...ajuda].join(
    '\n    ',
  );
}
