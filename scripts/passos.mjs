// Runs the steps of a check. Each is timed, and of those that run side by side none talks into another's words.
import { spawn } from 'node:child_process';
import { existsSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { constants, setPriority } from 'node:os';
import { join, relative } from 'node:path';
import { stripVTControlCharacters } from 'node:util';
import { RAIZ, semShell } from './comum.mjs';

const inicio = performance.now();
const segundosDesde = (quando) => (performance.now() - quando) / 1000;

/** The steps of this run. One without `segundos` is still under way. */
const passos = [];

function comecar(nome) {
  const passo = { nome, desde: segundosDesde(inicio) };
  passos.push(passo);
  const agora = performance.now();
  return (bem) => Object.assign(passo, { segundos: segundosDesde(agora), bem });
}

/** Whether a step is writing straight to the log; what others have said then waits for its end. */
let aFalar = false;
const porDizer = [];

function calar(texto) {
  porDizer.push(texto);
  if (!aFalar) process.stdout.write(porDizer.splice(0).join(''));
}

/**
 * Runs a command as a step and says whether it went well. With `aoLado` it runs beside the step that writes to the log:
 * its own words come whole, later. With `semPressa` it takes only what the others leave of the processor.
 */
export async function passo(nome, comando, argumentos = [], { ambiente = {}, aoLado = false, semPressa = false } = {}) {
  const acabar = comecar(nome);
  const titulo = `\n— ${nome}\n`;
  if (!aoLado) {
    process.stdout.write(titulo);
    aFalar = true;
  }
  const filho = spawn(...semShell(comando, argumentos), {
    stdio: aoLado ? ['ignore', 'pipe', 'pipe'] : 'inherit',
    env: { ...process.env, ...ambiente },
  });
  if (semPressa && filho.pid) setPriority(filho.pid, constants.priority.PRIORITY_BELOW_NORMAL);
  const palavras = [];
  for (const saida of [filho.stdout, filho.stderr]) saida?.on('data', (parte) => palavras.push(parte));
  const codigo = await new Promise((responder) => {
    filho.once('close', responder);
    filho.once('error', (erro) => {
      palavras.push(Buffer.from(`${erro.message}\n`));
      responder(1);
    });
  });
  acabar(codigo === 0);
  if (!aoLado) aFalar = false;
  calar(`${aoLado ? titulo : ''}${Buffer.concat(palavras)}`);
  return codigo === 0;
}

/** Does something as a step of its own. */
export async function passoCurto(nome, fazer) {
  const acabar = comecar(nome);
  await fazer();
  acabar(true);
}

/** Waits for steps that run side by side. One that failed ends the run, once the others have ended too. */
export async function juntos(...aCorrer) {
  const bem = await Promise.all(aCorrer);
  if (bem.includes(false)) process.exit(1);
}

/** Playwright empties its own folders in `test-results`, not this one. */
const RELATORIOS = join(RAIZ, 'test-results', 'relatorios');

/** A step that runs tests. Its report says how long each of them took. */
export function testes(nome, corredor, argumentos = [], opcoes = {}) {
  const relatorio = join(RELATORIOS, `${process.pid}-${passos.length}.json`);
  const [comando, ...pedido] =
    corredor === 'vitest'
      ? ['run', '--reporter=default', '--reporter=json', `--outputFile.json=${relatorio}`]
      : ['test', '--reporter=list,json'];
  return passo(nome, corredor, [comando, ...pedido, ...argumentos], {
    ...opcoes,
    ambiente: { ...opcoes.ambiente, PLAYWRIGHT_JSON_OUTPUT_FILE: relatorio },
  });
}

const testesDoVitest = ({ testResults }) =>
  testResults.flatMap(({ name, assertionResults }) =>
    assertionResults.map(({ fullName, duration, status, failureMessages }) => ({
      ficheiro: name,
      titulo: fullName,
      ms: duration ?? 0,
      erros: status === 'failed' ? failureMessages : [],
    })),
  );

const testesDoPlaywright = ({ config, suites }) => {
  const daSuite = ({ specs, suites = [] }) => [
    ...specs.map(({ file, title, ok, tests }) => {
      const vezes = tests.flatMap(({ results }) => results);
      return {
        ficheiro: join(config.rootDir, file),
        titulo: title,
        ms: vezes.reduce((soma, { duration }) => soma + duration, 0),
        erros: ok ? [] : vezes.flatMap(({ errors }) => errors.map(({ message }) => message ?? '')),
      };
    }),
    ...suites.flatMap(daSuite),
  ];
  return suites.flatMap(daSuite);
};

/** Every test that the runners reported. One that was cut off has left no report. */
function todosOsTestes() {
  const relatorios = existsSync(RELATORIOS) ? readdirSync(RELATORIOS) : [];
  return relatorios
    .map((ficheiro) => JSON.parse(readFileSync(join(RELATORIOS, ficheiro), 'utf8')))
    .flatMap((relatorio) => (relatorio.testResults ? testesDoVitest(relatorio) : testesDoPlaywright(relatorio)))
    .map((teste) => ({ ...teste, ficheiro: relative(RAIZ, teste.ficheiro).replaceAll('\\', '/') }));
}

const emSegundos = (segundos) => `${segundos.toFixed(1).padStart(7)} s`;
const emMinutos = (segundos) => `${Math.floor(segundos / 60)}:${String(Math.floor(segundos % 60)).padStart(2, '0')}`;

function mostrarTestes(todos) {
  if (todos.length === 0) return;
  const porFicheiro = new Map();
  for (const { ficheiro, ms } of todos) porFicheiro.set(ficheiro, (porFicheiro.get(ficheiro) ?? 0) + ms / 1000);
  const total = todos.reduce((soma, { ms }) => soma + ms / 1000, 0);
  console.log(`\n— Each test file's share of the ${total.toFixed(0)} s that all took, the largest last`);
  for (const [ficheiro, segundos] of [...porFicheiro].sort(([, a], [, b]) => a - b)) {
    console.log(`${emSegundos(segundos)} ${((100 * segundos) / total).toFixed(1).padStart(5)} %  ${ficheiro}`);
  }
  console.log('\n— The ten slowest tests');
  for (const { ficheiro, titulo, ms } of todos.sort((a, b) => b.ms - a.ms).slice(0, 10)) {
    console.log(`${emSegundos(ms / 1000)}  ${ficheiro} › ${titulo}`);
  }
}

const LINHAS_DE_UM_ERRO = 20;

/** Prints what failed once more, at the very end: a long log may be cut above. */
function mostrarErros(todos) {
  for (const { ficheiro, titulo, erros } of todos.filter(({ erros }) => erros.length > 0)) {
    console.log(`\n— Failed: ${ficheiro} › ${titulo}`);
    for (const erro of erros) {
      console.log(stripVTControlCharacters(erro).split('\n').slice(0, LINHAS_DE_UM_ERRO).join('\n'));
    }
  }
}

/** Makes this process end with where its time went, and with what failed, however it ends. */
export function resumirNoFim() {
  rmSync(RELATORIOS, { recursive: true, force: true });
  process.on('exit', (codigo) => {
    const todos = todosOsTestes();
    mostrarTestes(todos);
    console.log('\n— The steps, and when each one began');
    for (const { nome, desde, segundos = segundosDesde(inicio) - desde } of passos) {
      console.log(`${emSegundos(segundos)}  ${emMinutos(desde).padStart(5)}  ${nome}`);
    }
    console.log(`${emSegundos(segundosDesde(inicio))}         In all (${emMinutos(segundosDesde(inicio))})`);
    if (codigo === 0) return;
    mostrarErros(todos);
    const falhados = passos.filter(({ bem }) => !bem).map(({ nome }) => nome);
    console.log(`\nFAILED: ${falhados.join(', ') || `the script itself, with code ${codigo}`}`);
  });
}
