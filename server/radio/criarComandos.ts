/*
 * Lets the page "Phones" and the tests spoil each phone's radio and shift its clock. PUT takes
 * exact values, while POST takes the name of a pressed button and turns it into such values. Radio
 * conditions live in the `radio` that is passed in, and clock offsets in a map that the routes
 * write and both `painel` and `desvioDoRelogio` read. Nothing stores which buttons are pressed:
 * the panel works it out from the current values whenever it is drawn.
 */
import { Html, html } from '../dev/html';
import { dizer } from '../dev/lingua';
import { logico, numero, opcional, umDe } from '../http/entrada';
import { rota, TODOS } from '../http/rota';
import { type CondicoesDoRadio, RADIO_NORMAL, type Radio } from './criarRadio';

/** The faults that the page "Phones" offers. Each is switched on and off by itself, so they add up. */
const DEFEITOS = {
  perde: { rotulo: () => dizer('Perde 10 %', 'Loses 10 %'), condicoes: { perda: 0.1 } },
  lento: {
    // The labels are functions so that `dizer` runs when the panel is drawn and not when the
    // module loads. The delay is 10 ms plus a variation of up to 50, hence 10 to 60.
    rotulo: () => dizer('Atrasa 10 a 60 ms', 'Delays 10 to 60 ms'),
    condicoes: { atrasoMs: 10, variacaoMs: 50 },
  },
  mtu: { rotulo: () => 'MTU 23', condicoes: { mtu: 23 } },
  cortado: { rotulo: () => dizer('Fora de alcance', 'Out of range'), condicoes: { cortado: true } },
  desligado: { rotulo: () => dizer('Desligado', 'Off'), condicoes: { desligado: true } },
} satisfies Record<string, { rotulo: () => string; condicoes: Partial<CondicoesDoRadio> }>;
type Defeito = keyof typeof DEFEITOS;
const TODOS_OS_DEFEITOS = Object.keys(DEFEITOS) as Defeito[];

const RELOGIOS = {
  certo: { rotulo: () => dizer('Certo', 'Right'), desvioMs: 0 },
  meioSegundo: { rotulo: () => '+500 ms', desvioMs: 500 },
  adiantado: { rotulo: () => '+3 min', desvioMs: 180_000 },
  atrasado: { rotulo: () => '−7 min', desvioMs: -420_000 },
};
type Relogio = keyof typeof RELOGIOS;

const chavesDe = (defeito: Defeito) => Object.keys(DEFEITOS[defeito].condicoes) as (keyof CondicoesDoRadio)[];
/**
 * A fault counts as on as soon as one of its conditions differs from normal, whatever the value. A
 * loss of 0.3 set through PUT therefore shows as `perde` pressed, though its label says 10 %.
 */
const tem = (condicoes: CondicoesDoRadio, defeito: Defeito) =>
  chavesDe(defeito).some((chave) => condicoes[chave] !== RADIO_NORMAL[chave]);

/**
 * Touches the conditions of this one fault and copies the rest. With `perde` on, pressing `lento`
 * adds its delay and variation and keeps the loss; pressing it again puts just those two back to
 * normal. No two faults share a condition, and they have to stay that way to be switched
 * independently.
 */
function alternar(condicoes: CondicoesDoRadio, defeito: Defeito): CondicoesDoRadio {
  const normais = Object.fromEntries(chavesDe(defeito).map((chave) => [chave, RADIO_NORMAL[chave]]));
  return { ...condicoes, ...(tem(condicoes, defeito) ? normais : DEFEITOS[defeito].condicoes) };
}

/** Each phone's Bluetooth and clock, as the page "Phones" and the tests set them. */
export function criarComandos(radio: Radio) {
  // Offset of each phone's clock in milliseconds. A phone that was never set has no entry and
  // counts as 0.
  const desvios = new Map<string, number>();
  const desvioDoRelogio = (telefone: string) => desvios.get(telefone) ?? 0;
  const ms = opcional(numero({ min: 0 }));

  const rotas = [
    rota({
      metodo: 'PUT',
      caminho: '/_dev/radio/:nome',
      quem: TODOS,
      entrada: {
        perda: opcional(numero({ min: 0, max: 1 })),
        atrasoMs: ms,
        variacaoMs: ms,
        mtu: opcional(numero({ min: 23, max: 517 })),
        cortado: opcional(logico),
        desligado: opcional(logico),
      },
      faz: ({ params, corpo }) => radio.definir(params.nome, corpo),
    }),
    rota({
      metodo: 'POST',
      caminho: '/_dev/radio/:nome',
      quem: TODOS,
      entrada: { botao: umDe('normal', 'cortar', ...TODOS_OS_DEFEITOS) },
      faz({ params: { nome }, corpo: { botao } }) {
        // Cutting is a single event and leaves the conditions as they are, so it comes before the
        // buttons that set them.
        if (botao === 'cortar') radio.cortar(nome);
        else radio.definir(nome, botao === 'normal' ? {} : alternar(radio.condicoes(nome), botao));
      },
    }),
    rota({
      metodo: 'PUT',
      caminho: '/_dev/relogio/:nome',
      quem: TODOS,
      entrada: { desvioMs: numero() },
      // `void` drops the map that `set` returns, which would otherwise become the handler's
      // result.
      faz: ({ params, corpo }) => void desvios.set(params.nome, corpo.desvioMs),
    }),
    rota({
      metodo: 'POST',
      caminho: '/_dev/relogio/:nome',
      quem: TODOS,
      entrada: { botao: umDe(...(Object.keys(RELOGIOS) as Relogio[])) },
      faz: ({ params, corpo }) => void desvios.set(params.nome, RELOGIOS[corpo.botao].desvioMs),
    }),
  ];

  const botao = (valor: string, rotulo: string, premido: boolean) =>
    html`<button name="botao" value="${valor}" aria-pressed="${String(premido)}">${rotulo}</button>`;

  /** The radio's part of a phone's card on the page "Phones". */
  function painel(telefone: string): Html {
    const defeitos = TODOS_OS_DEFEITOS.filter((defeito) => tem(radio.condicoes(telefone), defeito));
    const resumo = defeitos.map((defeito) => DEFEITOS[defeito].rotulo()).join(', ') || 'Normal';
    const desvio = desvioDoRelogio(telefone);
    // An offset that matches no button, such as 1000 set through PUT, is shown as `1000 ms`, and
    // then no clock button is pressed.
    const relogio =
      Object.values(RELOGIOS)
        .find(({ desvioMs }) => desvioMs === desvio)
        ?.rotulo() ?? `${desvio} ms`;
    // Each section starts open when something in it isn't normal. The buttons share the name
    // `botao`, so the form sends the value of the one that was pressed, which is what the POST
    // routes expect.
    return html`<details${defeitos.length > 0 && new Html(' open')}><summary class="m">Bluetooth: ${resumo}</summary>
      <form method="post" action="/_dev/radio/${telefone}" class="b">${botao('normal', 'Normal', !defeitos.length)}
        ${TODOS_OS_DEFEITOS.map((defeito) => botao(defeito, DEFEITOS[defeito].rotulo(), defeitos.includes(defeito)))}
        <button name="botao" value="cortar">${dizer('Cortar a ligação uma vez', 'Cut the link once')}</button></form>
      <p class="m">${dizer('O MTU vale para a ligação seguinte.', 'The MTU holds from the next link on.')}</p></details>
    <details${desvio !== 0 && new Html(' open')}><summary class="m">${dizer('Relógio', 'Clock')}: ${relogio}</summary>
      <form method="post" action="/_dev/relogio/${telefone}" class="b">
        ${Object.entries(RELOGIOS).map(([nome, { rotulo, desvioMs }]) => botao(nome, rotulo(), desvioMs === desvio))}</form>
      <p class="m">${dizer('Vale quando o telefone abre de novo.', 'It holds once the phone is opened again.')}</p></details>`;
  }

  return { rotas, painel, desvioDoRelogio };
}
export type Comandos = ReturnType<typeof criarComandos>;
