import { addDays } from '@/data/dias';
import { inicioDaEpoca } from '@/matches/registos/jogo';
import { escreverPdf } from '../../amostra/escreverPdf';
import { Conteudo, rota, TODOS } from '../../http/rota';
import { diaLocal } from '../../nucleo/diaLocal';

const RIBEIRA = ['Atlético da Ribeira', 'Campo da Ribeira'] as const;
const MOINHOS = ['Estrela dos Moinhos', 'Campo dos Moinhos'] as const;
const SALINAS = ['Recreio das Salinas', 'Parque Desportivo das Salinas'] as const;
const PENEDO = ['Águias do Penedo', ''] as const;

/** The first leg; in the second, the sides change places. */
const VOLTA = [
  [RIBEIRA, MOINHOS, SALINAS, PENEDO],
  [PENEDO, RIBEIRA, MOINHOS, SALINAS],
  [RIBEIRA, SALINAS, PENEDO, MOINHOS],
] as const;
const JORNADAS = [...VOLTA, ...VOLTA.map(([a, b, c, d]) => [b, a, d, c] as const)];

/** A cup of four invented clubs that starts in a fortnight. Its last round has no times yet, and its last line is no game. */
function linhasDoExemplo(hoje: string): string[] {
  const ano = Number(inicioDaEpoca(hoje).slice(0, 4));
  const jornadas = JORNADAS.flatMap(([a, b, c, d], n) => {
    const dia = addDays(hoje, 14 + 7 * n);
    const jogo = (numero: number, hora: string, [casa, recinto]: readonly string[], [fora]: readonly string[]) =>
      [numero, dia, n === JORNADAS.length - 1 ? '' : hora, casa, fora, recinto].join('; ');
    return ['', `Jornada ${n + 1}`, jogo(101 + 2 * n, '10:30', a, b), jogo(102 + 2 * n, '15:00', c, d)];
  });
  const cabecalho = ['Competição: Taça de Juvenis', 'Escalão: Sub-17', `Época: ${ano}/${ano + 1}`];
  return [...cabecalho, ...jornadas, '', 'Final em data e campo a anunciar'];
}

const exemplo = (extensao: string, tipo: string, escrever: (linhas: string[]) => Buffer) =>
  rota({
    metodo: 'GET',
    caminho: `/_dev/calendario.${extensao}`,
    quem: TODOS,
    faz: ({ agora }) => new Conteudo(tipo, escrever(linhasDoExemplo(diaLocal(agora)))),
  });

/** A calendar to try the import with, linked from the start page. */
export const EXEMPLOS = [
  exemplo('txt', 'text/plain; charset=utf-8', (linhas) => Buffer.from(linhas.join('\n'))),
  exemplo('pdf', 'application/pdf', (linhas) => escreverPdf(linhas.map((linha, n) => [40, 790 - 16 * n, linha]))),
];
