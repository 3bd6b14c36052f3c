import { escalaoFor, seasonYear } from '@/data/escaloes';
import { type Amostra, DIA_MS } from '../amostra/amostra';
import { type AtletaDaAmostra, COM_CONTA, PLANTEL } from '../amostra/atletas.dados';
import { medicoesDe } from '../amostra/crescimento';
import { inserir } from '../nucleo/inserir';
import { saberNascimento } from '../sync/nascimento';

const LIGACOES = [
  { treinador: 'ana', atleta: 'tomas', estado: 'aceite', so_leitura: 0 },
  { treinador: 'ana', atleta: 'ines', estado: 'aceite', so_leitura: 0 },
  { treinador: 'ana', atleta: 'leonor', estado: 'pendente', so_leitura: 0 },
  { treinador: 'rui', atleta: 'matilde', estado: 'aceite', so_leitura: 0 },
  { treinador: 'ana', atleta: 'matilde', estado: 'aceite', so_leitura: 1 },
];

/** Chance that gives every new database the same people. */
function acaso(semente: number): () => number {
  let estado = semente;
  return () => {
    estado = (estado * 1_103_515_245 + 12_345) % 2_147_483_648;
    return estado / 2_147_483_648;
  };
}

function resultadosDe(id: string, { nome, jeito }: AtletaDaAmostra, hoje: number, sorte: () => number) {
  const base = { atletaId: id, atletaNome: nome, modo: 'cronometrada', targetMode: 'temporizado', erros: 0 };
  return Array.from({ length: 4 + Math.round(jeito * 10) }, (_, i) => {
    // Everybody gets a little better with time.
    const forma = Math.min(1, jeito * (0.75 + i / 50) + sorte() * 0.12);
    const media = Math.round(430 - forma * 190 + sorte() * 25);
    const sequencia = 4 + Math.round(forma * 9);
    const golos = Math.round(8 + forma * 5);
    const pontos = Math.round(300 + forma * 700);
    const alvos = Math.round(8 + forma * 17);
    const createdAt = new Date(hoje - (60 - i * 4 + sorte()) * DIA_MS).toISOString();
    const comum = { ...base, falsosPositivos: 0, speed: 0, createdAt };
    return [
      { ...comum, drill: 'reacao', levelId: 't5', duracaoMs: media - 40, pontos: media, acertos: 5 },
      { ...comum, drill: 'simon', levelId: 'normal', duracaoMs: 0, pontos: sequencia, acertos: sequencia },
      { ...comum, drill: 'gonogo', levelId: 'base', duracaoMs: 0, pontos, acertos: golos, erros: 13 - golos },
      {
        ...comum,
        drill: 'pose',
        levelId: 'iniciante',
        speed: 2,
        duracaoMs: 60_000,
        pontos: alvos * 125,
        acertos: alvos,
      },
    ].map((r) => ({ ...r, id: `${id}-${r.drill}-${i}` }));
  }).flat();
}

/** As YYYY-MM-DD. Somebody born on 29 February has the birthday on 1 March of most years. */
function nascimentoDe({ idade, diaDeAnos, fez18Ha }: AtletaDaAmostra, hoje: number): string {
  if (fez18Ha === undefined) return `${seasonYear(new Date(hoje)) - idade}-${diaDeAnos}`;
  const dia = new Date(hoje - fez18Ha * DIA_MS);
  return new Date(Date.UTC(dia.getUTCFullYear() - 18, dia.getUTCMonth(), dia.getUTCDate())).toISOString().slice(0, 10);
}

async function porAtleta(a: Amostra, dono: string, atleta: AtletaDaAmostra, semente: number): Promise<void> {
  const id = a.atleta(atleta.quem ?? atleta.nome);
  const hoje = Date.parse(a.agora);
  const dataNascimento = nascimentoDe(atleta, hoje);
  const linha = {
    id,
    nome: atleta.nome,
    dataNascimento,
    escalao: escalaoFor(dataNascimento, new Date(hoje)),
    posicao: atleta.posicao ?? 'GR',
    sexo: atleta.sexo,
    user_id: atleta.quem ? a.conta(dono).id : null,
    createdAt: a.agora,
  };
  await saberNascimento(a.como(dono), [linha]);
  await a.enviar(dono, 'atletas', [linha]);
  await a.enviar(dono, 'resultados', resultadosDe(id, atleta, hoje, acaso(semente)));
  await a.enviar(dono, 'measurements', medicoesDe(a, id, atleta));
  if (atleta.nivel) await inserir(a.db, 'niveis', { atleta: id, nivel: atleta.nivel });
}

export async function amostra(a: Amostra): Promise<void> {
  for (const atleta of COM_CONTA) await porAtleta(a, atleta.quem, atleta, a.conta(atleta.quem).id);
  for (const [n, atleta] of PLANTEL.entries()) await porAtleta(a, 'ana', atleta, 100 + n);
  for (const { treinador, atleta, ...resto } of LIGACOES) {
    await inserir(a.db, 'ligacoes', {
      treinador: a.conta(treinador).id,
      atleta: a.conta(atleta).id,
      ...resto,
      em: a.agora,
    });
  }
}
