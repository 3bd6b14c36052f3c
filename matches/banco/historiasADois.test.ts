import { expect, test } from 'vitest';
import type { TipoDeEvento } from '@/data/api';
import { type ComBanco, noCampo } from './campo.apoio';
import { registados } from './criarVista';

const MINUTO = 60_000;
const TIPOS: Readonly<Record<string, TipoDeEvento>> = {
  golo: 'golo',
  sofre: 'golo_sofrido',
  amarelo: 'amarelo',
  troca: 'substituicao',
};

/**
 * What two phones tell, and what counts. Each step has its minute since kick-off, who does it (Rui, Sérgio, or `r`, Rui
 * on another phone) and what: "9.5 RS golo 9" is one goal of number 9 that both tell, a second apart.
 */
test.each([
  ['one goal, told by both within a minute', '9.5 R sofre; 10.2 S sofre', 'sofre'],
  [
    'goals told in turn',
    '4.5 R sofre; 6.5 S sofre; 8.5 R sofre; 10 S sofre; 15 R sofre',
    'sofre sofre sofre sofre sofre',
  ],
  ['two goals of one scorer, told in turn', '9.5 R golo 9; 11.5 S golo 9', 'golo golo'],
  ['one card, told again although it is listed', '9.5 R amarelo 9; 11.2 S amarelo 9', 'amarelo'],
  ['a second card for protest', '9.5 R amarelo 9; 9.6 R amarelo 9; 9.8 S amarelo 9', 'amarelo amarelo'],
  [
    'a goal of the added time, and one after the break',
    '43 R sofre; 44 RS segunda; 55 RS andar; 56.5 S sofre',
    'sofre sofre',
  ],
  ['a phone that wakes up', '9 S semRede; 10.5 R sofre; 12.5 S comRede; 12.6 S sofre', 'sofre'],
  ['a goal known, the next told by both', '4.5 R sofre; 6 S semRede; 6.6 RS sofre; 12 S comRede', 'sofre sofre'],
  ['four minutes late, without network', '9 S semRede; 10.5 R amarelo 9; 15 S amarelo 9; 20 S comRede', 'amarelo'],
  [
    'half-time changes and a card, told again at the end of the break',
    '30 S semRede; 38.5 R amarelo 9; 41 RS segunda; 41.2 R troca 10 13; 53 S amarelo 9; 53.3 S troca 10 13; 54 S comRede',
    'amarelo troca',
  ],
  [
    'a clock that is 12 minutes fast',
    '-1 S adianta 12; 9.5 RS sofre; 20 RS golo 9; 30 R sofre; 32 S sofre',
    'sofre golo sofre sofre',
  ],
  ['one account on two phones', '9.5 Rr amarelo 9; 20 rR golo 9', 'amarelo golo'],
  [
    'a phone that died, and the sheet written by its owner on another',
    '1 R semRede; 10 R sofre; 25 R amarelo 8; 70 r escreve 12 sofre; 71 r escreve 25 amarelo 8; 100 R comRede',
    'sofre amarelo',
  ],
  [
    'an undo without network, and told again',
    '9 S semRede; 9.5 RS sofre; 11 S desfaz; 11.5 S sofre; 12 S comRede',
    'sofre',
  ],
])('two phones: %s', async (_caso, passos, conta) => {
  const rui = await noCampo();
  const { rede, relogio } = rui.mundo;
  const telefones = { R: rui, S: await rui.aoLado('sergio'), r: await rui.aoLado('rui', 'outro') };
  for (const { telefone } of Object.values(telefones)) telefone.processo.desvio = 0;
  const doNumero = (n?: string) =>
    rui.banco.ver().ficha?.convocatoria.find(({ numero }) => String(numero) === n)?.atleta_id ?? null;

  const acoes: Readonly<Record<string, (quem: ComBanco, ...nomes: string[]) => unknown>> = {
    andar: ({ banco }) => banco.andar(),
    segunda: ({ banco }) => banco.segundaParte(),
    desfaz: ({ banco }) => banco.desfazer(registados(banco.ver()).at(-1) ?? { client_op_id: '' }),
    semRede: ({ telefone }) => rede.definir(telefone.processo, { cortado: 1 }),
    comRede({ telefone, banco }) {
      rede.definir(telefone.processo);
      banco.insistir();
    },
    adianta({ telefone }, minutos) {
      telefone.processo.desvio = Number(minutos) * MINUTO;
    },
    async escreve({ telefone }, minuto = '', que = '', numero) {
      // The code of the phone that started last, which is the only one that writes on the sheet.
      const { apiCriarEvento } = await import('@/data/api/jogos');
      await apiCriarEvento((await telefone.app.api.getAuth())?.token ?? '', rui.jogo, {
        tipo: TIPOS[que] ?? 'golo',
        minuto: Number(minuto),
        atleta_id: doNumero(numero),
        atleta2_id: null,
        de_penalti: false,
        client_op_id: `${minuto} ${que}`,
      });
    },
  };

  const apito = Date.now() + 2 * MINUTO;
  const porOrdem = ['0 RSr andar', ...passos.split('; ')].sort((a, b) => Number.parseFloat(a) - Number.parseFloat(b));
  for (const passo of porOrdem) {
    const [em, letras = '', que = '', ...nomes] = passo.split(' ');
    await relogio.correr(Math.max(0, apito + Number(em) * MINUTO - Date.now()));
    for (const letra of letras) {
      const quem = telefones[letra as keyof typeof telefones];
      const tipo = TIPOS[que];
      await quem.fazer(() =>
        tipo ? quem.banco.registar(tipo, 0, doNumero(nomes[0]), doNumero(nomes[1])) : acoes[que]?.(quem, ...nomes),
      );
    }
  }
  await relogio.correr(MINUTO);
  const contados = Object.values(telefones).map(({ banco }) => banco.ver().ficha?.eventos.map(({ tipo }) => tipo));
  const esperados = conta.split(' ').map((nome) => TIPOS[nome]);
  expect(contados).toEqual([esperados, esperados, esperados]);
});
