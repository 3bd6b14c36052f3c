import type { Page } from '@playwright/test';
import { expect, type Telefone, test } from './teste.apoio';
import { preparar } from './visita.apoio';

const nota = (page: Page) => page.getByRole('status');

async function escolherAtleta(telefone: Telefone, nome: string): Promise<void> {
  await telefone.campo('Nome').fill(nome);
  await telefone.botao('Adicionar').click();
  await expect(telefone.page.getByTestId('atleta-do-plantel').filter({ hasText: nome })).toContainText('Atual');
}

test('without a network each drill records for the current athlete, in the Top 100 of its level', async ({
  telefone,
  page,
}) => {
  await telefone.responde({ ritmo: 0.05 });
  // Chance always falls on the first: red in go/no-go, the first pad in Simon.
  await page.addInitScript(() => {
    Math.random = () => 0;
  });
  await telefone.rede({ semRede: true });
  await telefone.abrir('/atletas');
  await escolherAtleta(telefone, 'Vicente');

  await telefone.abrir('/drills/reacao-simples');
  await telefone.opcao('3').click();
  await telefone.botao('Começar').click();
  await telefone.reagirTresVezes();
  await expect(telefone.texto(/^#\d\s· \d+\sms$/)).toHaveCount(3);
  await expect(nota(page)).toHaveText(/^Registado no Top 100\s· Vicente\s· \d+\sms \(3 tentativas\)\.$/);

  await telefone.abrir('/drills/go-no-go');
  await telefone.opcao('Avançado').click();
  await telefone.botao('Começar').click();
  await expect(nota(page)).toContainText('Vicente · 400 pts (Avançado)');

  await telefone.abrir('/drills/simon');
  await telefone.opcao('Rápido').click();
  await telefone.botao('Começar').click();
  for (const [ronda, pad] of [
    ['ronda 1', '1'],
    ['ronda 2', '4'],
  ] as const) {
    await expect(telefone.texto(`Repete a sequência · ${ronda}`)).toBeVisible();
    const caixa = await page.getByRole('img', { name: pad, exact: true }).boundingBox();
    if (caixa) await page.mouse.click(caixa.x + caixa.width / 2, caixa.y + caixa.height / 2);
  }
  await expect(nota(page)).toContainText('Vicente · 1 (Rápido)');

  await telefone.abrir('/rankings?drill=reacao&levelId=t3');
  await expect(telefone.texto('Vicente')).toHaveCount(1);
  await telefone.botao('Limpar Reação · 3 tentativas').click();
  await telefone.botao('Limpar').click();
  await expect(telefone.texto('Ainda não há resultados para Reação · 3 tentativas.')).toBeVisible();
  await telefone.opcao('Simon').click();
  await telefone.opcao('Rápido').click();
  await expect(telefone.texto('Vicente')).toHaveCount(1);
});

test('a run counts for an athlete whose profile is still on its way, and not at all when a call comes', async ({
  telefone,
  page,
}) => {
  await telefone.responde({ ritmo: 0.05 });
  await telefone.rede({ atrasoMs: 2000 });
  await telefone.abrirComo('tomas');
  await telefone.abrir('/drills/reacao-simples');
  await telefone.opcao('3').click();
  await telefone.botao('Começar').click();
  await telefone.reagirTresVezes();
  // The rest of the first sync needn't be slow.
  await telefone.rede();
  await expect(nota(page)).toContainText('Registado no Top 100 · Tomás Nogueira');

  await telefone.botao('Repetir').click();
  await expect(telefone.botao(/^JÁ!/)).toBeVisible();
  await page.evaluate(() => {
    Object.defineProperty(document, 'visibilityState', { value: 'hidden' });
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await expect(telefone.botao('Começar')).toBeVisible();
});

test('after a sign-out the drills record for nobody: what others play meanwhile is not the athlete’s', async ({
  telefone,
  page,
  servico,
}) => {
  await telefone.responde({ ritmo: 0.05 });
  const quantos = async () => (await servico.linhas('resultados')).length;
  const antes = await quantos();
  const correr = async (atleta: string | RegExp) => {
    await telefone.abrir('/drills/reacao-simples');
    await expect(telefone.texto(atleta)).toBeVisible();
    await telefone.opcao('3').click();
    await telefone.botao('Começar').click();
    await telefone.reagirTresVezes();
  };
  await telefone.abrirComo('tomas', '/conta');
  await telefone.sair();
  await correr('Sem atleta — escolhe em Atletas');
  await expect(nota(page)).toContainText('resultado não registado');

  await telefone.abrirComo('tomas');
  await correr('Tomás Nogueira');
  await expect(nota(page)).toContainText('Tomás Nogueira');
  await expect.poll(quantos).toBe(antes + 1);
});

test('no sync starts during a run; one that was asked for starts when the run is left', async ({ telefone, page }) => {
  const pulls = () => telefone.pedidos(/^\/sync/).length;
  await telefone.abrirComo('tomas');
  await telefone.recebeu();
  await telefone.botao(/^Treina/).click();
  await telefone.botao(/^Simon/).click();
  await telefone.botao('Começar').click();
  await page.waitForTimeout(3000);
  const antes = pulls();

  await telefone.sincronizar();
  await page.waitForTimeout(700);
  expect(pulls()).toBe(antes);
  await telefone.voltar();
  await expect.poll(pulls).toBeGreaterThan(antes);
});

test('a late global ranking never replaces that of the drill chosen since', async ({ telefone, page }) => {
  // The first sync reloads what is on show, which would take the button away before the tap.
  await preparar(telefone, { quem: 'ana', edicao: 'orvel' });
  await telefone.abrir('/global?drill=reacao&levelId=t5');
  await expect(telefone.texto('Tomás N.')).toBeVisible();

  await telefone.opcao('Simon').click();
  await telefone.rede({ atrasoMs: 1200 });
  await telefone.opcao('Normal').click();
  await telefone.rede();
  await telefone.opcao('Go/No-Go').click();
  await expect(telefone.texto('Ainda não há resultados para Go/No-Go · Iniciante.')).toBeVisible();
  await page.waitForTimeout(1500);
  await expect(telefone.texto('Tomás N.')).toHaveCount(0);

  await telefone.rede({ semRede: true });
  await telefone.opcao('Base').click();
  await expect(telefone.texto('Sem ligação ao servidor. Verifica a internet.')).toBeVisible();
  await telefone.rede();
  await telefone.botao('Tentar de novo').click();
  await expect(telefone.texto('Tomás N.')).toBeVisible();
});
