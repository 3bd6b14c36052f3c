import { expect, test } from './teste.apoio';
import { preparar, visitar } from './visita.apoio';
import { VOLTA } from './volta';

const PARAGENS = ['galeria', 'home-atleta', 'configuracoes', 'exercicios', 'calendario', 'atleta'];

/** Runs in the page: the controls that answer on less than 44 points each way, though there is room beside them. */
function pequenos(): { medidos: number; faltas: string[] } {
  const DEDO = 44;
  const papeis = 'button link tab radio checkbox switch slider'.split(' ').map((papel) => `[role=${papel}]`);
  const CONTROLO = ['input', 'textarea', ...papeis].join();
  const controloEm = (x: number, y: number) => {
    const sob = document.elementFromPoint(x, y);
    // A field's box hands its taps to the field.
    return sob?.closest(CONTROLO) ?? sob?.closest('[tabindex]')?.querySelector(':scope > input') ?? null;
  };
  const faltas = new Set<string>();
  let medidos = 0;
  for (const alvo of document.querySelectorAll(CONTROLO)) {
    if (alvo.matches('[aria-disabled=true], :disabled')) continue;
    alvo.scrollIntoView({ block: 'center', inline: 'center' });
    const { x, y, width, height } = alvo.getBoundingClientRect();
    const [cx, cy] = [x + width / 2, y + height / 2];
    // Covered, or on a screen below.
    if (controloEm(cx, cy) !== alvo) continue;
    medidos += 1;
    const lado = (dx: number, dy: number) => {
      const ponto = (n: number) => [cx + dx * (n + 0.5), cy + dy * (n + 0.5)] as const;
      let n = 0;
      while (n < DEDO && controloEm(...ponto(n)) === alvo) n += 1;
      const outro = controloEm(...ponto(n + 1));
      const vizinho = !document.elementFromPoint(...ponto(n + 1)) || (!!outro && !outro.contains(alvo));
      return { n, basta: vizinho || n >= DEDO / 2 - 1 };
    };
    for (const [medida, dx, dy] of [['wide', 1, 0] as const, ['high', 0, 1] as const]) {
      const [a, b] = [lado(dx, dy), lado(-dx, -dy)];
      // One point is lost to rounding.
      if (a.n + b.n >= DEDO - 1 || (a.basta && b.basta)) continue;
      const nome = alvo.ariaLabel ?? alvo.getAttribute('placeholder') ?? alvo.textContent;
      faltas.add(`${alvo.role ?? alvo.localName} "${nome?.slice(0, 40)}": ${a.n + b.n} ${medida}`);
    }
  }
  return { medidos, faltas: [...faltas] };
}

for (const paragem of VOLTA.filter(({ nome }) => PARAGENS.includes(nome))) {
  test(`whatever is tapped answers on 44 by 44, or up to its neighbour: ${paragem.nome}`, async ({
    telefone,
    page,
  }) => {
    await preparar(telefone, paragem);
    await visitar(telefone, paragem);
    const { medidos, faltas } = await page.evaluate(pequenos);
    expect(medidos).toBeGreaterThan(0);
    expect(faltas).toEqual([]);
  });
}
