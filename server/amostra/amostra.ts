import type { Db } from '@/data/db';
import { escalaoFor, seasonYear } from '@/data/escaloes';
import type { ListaDoSync } from '@/data/tipos';
import { TABELA_DA_LISTA } from '@/data/tipos';
import type { Conta } from '../esquema';
import { decidirProposta } from '../exercicios/propostas';
import type { Autor } from '../http/rota';
import { guardarPalavraPasse, novoCodigo } from '../http/segredos';
import { criarConta } from '../nucleo/conta';
import { guardarImagem } from '../nucleo/imagens';
import { receber } from '../sync/receber';
import { type AtletaDaAmostra, CLUBES, COM_CONTA, EXERCICIOS_DA_ANA, PLANTEL } from './atletas.dados';
import { EMBLEMA, PALAVRA_PASSE, PESSOAS, type Pessoa, RETRATOS, retrato } from './pessoas.dados';

export const emailDe = (quem: string) => `${quem}@exemplo.test`;

const DIA_MS = 86_400_000;

const desenho = (svg: string) => ({
  nome: 'imagem.svg',
  tipo: 'image/svg+xml',
  base64: Buffer.from(svg).toString('base64'),
  tamanho: svg.length,
});

/** Chance that gives every new database the same people. */
function acaso(semente: number): () => number {
  let estado = semente;
  return () => {
    estado = (estado * 1_103_515_245 + 12_345) % 2_147_483_648;
    return estado / 2_147_483_648;
  };
}

/** Writes rows as a push of the account's phone would. */
async function enviar(autor: Autor, lista: ListaDoSync, linhas: Record<string, unknown>[]): Promise<void> {
  for (const linha of linhas) await receber(autor, lista, TABELA_DA_LISTA[lista], linha);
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
    const alvos = Math.round(15 + forma * 35);
    const createdAt = new Date(hoje - (60 - i * 4 + sorte()) * DIA_MS).toISOString();
    const comum = { ...base, falsosPositivos: 0, speed: 0, createdAt };
    return [
      { ...comum, drill: 'reacao', levelId: 't5', duracaoMs: media - 40, pontos: media, acertos: 5 },
      { ...comum, drill: 'simon', levelId: 'normal', duracaoMs: 0, pontos: sequencia, acertos: sequencia },
      { ...comum, drill: 'gonogo', levelId: 'base', duracaoMs: 0, pontos, acertos: golos, erros: 13 - golos },
      { ...comum, drill: 'pose', levelId: 'iniciante', speed: 2, duracaoMs: 60_000, pontos: alvos, acertos: alvos },
    ].map((r) => ({ ...r, id: `${id}-${r.drill}-${i}` }));
  }).flat();
}

const medicoesDe = (id: string, { altura, peso, idade }: AtletaDaAmostra, hoje: number) =>
  [0, 1, 2, 3].flatMap((n) => {
    const cresce = idade < 17 ? n : 0;
    const medido_em = new Date(hoje - (20 + n * 95) * DIA_MS).toISOString().slice(0, 10);
    return [
      { id: `${id}-altura-${n}`, atleta_id: id, tipo: 'altura', valor: altura - cresce * 2, medido_em },
      { id: `${id}-peso-${n}`, atleta_id: id, tipo: 'peso', valor: peso - cresce * 1.5, medido_em },
    ];
  });

async function porAtleta(autor: Autor, atleta: AtletaDaAmostra, id: string, semente: number): Promise<void> {
  const hoje = Date.parse(autor.agora);
  const dataNascimento = `${seasonYear(new Date(hoje)) - atleta.idade}-${atleta.diaDeAnos}`;
  const linha = {
    id,
    nome: atleta.nome,
    dataNascimento,
    escalao: escalaoFor(dataNascimento, new Date(hoje)),
    posicao: atleta.posicao ?? 'GR',
    sexo: atleta.sexo,
    user_id: atleta.quem ? autor.conta.id : null,
    createdAt: autor.agora,
  };
  await enviar(autor, 'atletas', [linha]);
  await enviar(autor, 'resultados', resultadosDe(id, atleta, hoje, acaso(semente)));
  await enviar(autor, 'measurements', medicoesDe(id, atleta, hoje));
  if (atleta.nivel) await autor.db.run('INSERT INTO niveis (atleta, nivel) VALUES (?, ?)', [id, atleta.nivel]);
}

async function criarPessoa(db: Db, pessoa: Pessoa, palavra_passe: string, agora: string): Promise<Conta> {
  const conta = await criarConta(db, { ...pessoa, email: emailDe(pessoa.quem), palavra_passe }, agora);
  const ate = pessoa.graca ? new Date(Date.parse(agora) + pessoa.graca * DIA_MS).toISOString().slice(0, 10) : null;
  await db.run('UPDATE contas SET clube = ?, is_admin = ?, verificado = ?, graca_ate = ? WHERE id = ?', [
    pessoa.clube ?? null,
    pessoa.is_admin ? 1 : 0,
    pessoa.verificado ? 1 : 0,
    ate,
    conta.id,
  ]);
  return conta;
}

/** Fills an empty database with people whose phones have something to show. */
export async function encherComAmostra(db: Db, agora: string): Promise<void> {
  const palavra_passe = guardarPalavraPasse(PALAVRA_PASSE);
  const contas = new Map<string, Conta>();
  for (const pessoa of PESSOAS) contas.set(pessoa.quem, await criarPessoa(db, pessoa, palavra_passe, agora));
  const de = (quem: string) => contas.get(quem) as Conta;
  const como = (quem: string): Autor => ({ db, conta: de(quem), agora, sessao: 'amostra' });
  const perfil = (quem: string) => `self-${de(quem).id}`;

  for (const atleta of COM_CONTA) {
    const quem = atleta.quem as string;
    await porAtleta(como(quem), atleta, perfil(quem), de(quem).id);
  }
  for (const [n, atleta] of PLANTEL.entries()) await porAtleta(como('ana'), atleta, `plantel-${n + 1}`, 100 + n);

  for (const { nome, tipo } of CLUBES) {
    await db.run("INSERT INTO clubes (nome, tipo, estado) VALUES (?, ?, 'approved')", [nome, tipo]);
  }
  const papeis = [
    ['jorge', 'dirigente'],
    ['sonia', 'administrativo'],
    ['filipa', 'fisio'],
  ] as const;
  for (const [quem, papel] of papeis) {
    await db.run('INSERT INTO papeis (clube, conta, papel) VALUES (1, ?, ?)', [de(quem).id, papel]);
  }

  const ligacoes = [
    ['ana', 'tomas', 'aceite', 0],
    ['ana', 'ines', 'aceite', 0],
    ['ana', 'leonor', 'pendente', 0],
    ['rui', 'matilde', 'aceite', 0],
    ['ana', 'matilde', 'aceite', 1],
  ] as const;
  for (const [treinador, atleta, estado, soLeitura] of ligacoes) {
    await db.run('INSERT INTO ligacoes (treinador, atleta, estado, so_leitura, em) VALUES (?, ?, ?, ?, ?)', [
      de(treinador).id,
      de(atleta).id,
      estado,
      soLeitura,
      agora,
    ]);
  }

  // Both children are 14 or less; only one guardian has answered.
  for (const [quem, encarregado, estado] of [
    ['ines', 'helena', 'aceite'],
    ['duarte', 'vasco', 'pendente'],
  ] as const) {
    await db.run('UPDATE contas SET menor = 1 WHERE id = ?', [de(quem).id]);
    await db.run(
      `INSERT INTO consentimentos (conta, atleta, genero, email, nome, estado, codigo, em)
       VALUES (?, ?, 'dados', ?, ?, ?, ?, ?)`,
      [de(quem).id, perfil(quem), emailDe(encarregado), de(encarregado).nome, estado, novoCodigo(8), agora],
    );
  }
  await db.run('INSERT INTO educandos (encarregado, atleta) VALUES (?, ?)', [de('helena').id, de('ines').id]);
  await db.run("INSERT INTO vinculos (fisio, atleta, estado, em) VALUES (?, ?, 'pendente', ?), (?, ?, 'aceite', ?)", [
    ...[de('filipa').id, de('ines').id, agora],
    ...[de('filipa').id, de('tomas').id, agora],
  ]);

  const equipas = [
    ['ana', 'Guarda-redes da formação', 'Segundas e quartas, 18h30', 1, [3, 4, 5, 6, 7], ['ines']],
    ['ana', 'Guarda-redes seniores', null, 2, [10, 11, 12], ['tomas']],
    ['rui', 'Juvenis femininos', 'Sub-17', 1, [], ['matilde']],
  ] as const;
  for (const [quem, nome, descricao, clube, plantel, comConta] of equipas) {
    await db.run('INSERT INTO equipas (treinador, nome, descricao, clube) VALUES (?, ?, ?, ?)', [
      de(quem).id,
      nome,
      descricao,
      clube,
    ]);
    for (const atleta of [...plantel.map((n) => `plantel-${n}`), ...comConta.map(perfil)]) {
      await db.run('INSERT INTO membros (equipa, atleta) VALUES ((SELECT MAX(id) FROM equipas), ?)', [atleta]);
    }
  }
  for (const [quem, cores] of Object.entries(RETRATOS)) {
    await guardarImagem(db, `foto:${de(quem).id}`, desenho(retrato(...cores)));
    await guardarImagem(db, `emblema:${de(quem).id}`, desenho(EMBLEMA));
    await db.run('UPDATE contas SET foto_publica = 1 WHERE id = ?', [de(quem).id]);
  }
  for (const equipa of [1, 3]) await guardarImagem(db, `equipa:${equipa}`, desenho(EMBLEMA));
  await porExercicios(como('ana'));
  await db.run('INSERT INTO acessos_de_suporte (conta_id, por, motivo, em) VALUES (?, ?, ?, ?)', [
    de('bartolomeu').id,
    'Apoio ao utilizador',
    'Pedido de ajuda com a verificação',
    new Date(Date.parse(agora) - 3 * DIA_MS).toISOString(),
  ]);
}

async function porExercicios(autor: Autor): Promise<void> {
  for (const [n, { nome, descricao, estado }] of EXERCICIOS_DA_ANA.entries()) {
    const id = `exercicio-da-ana-${n + 1}`;
    const resto = { subcategoria: null, fase: 'formacao', escalaoMin: 'Sub-13', escalaoMax: 'Sénior', duracaoMin: 15 };
    const exercicio = { id, origem: 'custom', nome, descricao, categoria: 'tecnica', publico: 'gr', ...resto };
    const linha = { ...exercicio, intensidade: 3, material: 'bolas, cones', proposalStatus: 'pending', oculto: 0 };
    await enviar(autor, 'exercicios', [{ ...linha, createdAt: autor.agora }]);
    await decidirProposta(autor.db, autor.conta.id, id, estado, autor.agora);
  }
}
