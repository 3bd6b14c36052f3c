import { expect, type Telefone, test } from './teste.apoio';

const registo = ({ page }: Telefone) => page.getByTestId('registo');
const medida = async ({ page }: Telefone, nome: string) =>
  Number.parseInt(await page.getByTestId(nome).innerText(), 10);

test('two coaches without network ping each other and compare clocks', async ({ telefone: ana, outroTelefone }) => {
  const rui = await outroTelefone('brenn');
  await ana.relogio(180_000);
  await ana.abrirComo('ana', '/configuracoes');
  await ana.botao(/Diagnóstico BLE/).click();
  await rui.abrirComo('rui', '/ble-diagnostico');
  await rui.relogio(-60_000);
  for (const telefone of [ana, rui]) await telefone.rede({ semRede: true });
  await rui.radio({ mtu: 23, atrasoMs: 20 });

  await ana.botao('Ser host (anunciar)').click();
  await expect(ana.texto('a anunciar · à espera de guests')).toBeVisible();
  const codigo = await ana.page.getByTestId('codigo-da-sala').innerText();
  await rui.page.getByPlaceholder('Código do host (4 dígitos)').fill(codigo);
  await rui.botao('Ligar').click();
  await expect(rui.texto('ligado ao host')).toBeVisible();

  await rui.botao('Enviar ping').click();
  await expect(registo(rui)).toContainText('pong recebido');
  // The ping is three frames at this MTU, each waiting for the response to the one before.
  await expect.poll(() => Promise.all(['pingsRecebidos', 'writesNativos'].map((m) => medida(ana, m)))).toEqual([1, 3]);
  expect(await medida(rui, 'roundTrip')).toBeGreaterThan(100);

  await rui.botao('Sincronizar relógio com o host').click();
  expect(Math.abs((await medida(rui, 'offsetRelogio')) - 240_000)).toBeLessThan(1500);

  await rui.radio({ cortado: true });
  await expect.poll(() => rui.noAr.procura).toBe(true);
  await rui.botao('Enviar ping').click();
  await expect(registo(rui)).toContainText('erro ping: não ligado');
  await rui.radio();
  await expect(async () => {
    await rui.botao('Enviar ping').click();
    await expect(rui.page.getByTestId('roundTrip')).toContainText('ms', { timeout: 2000 });
  }).toPass();

  await ana.botao('Parar').click();
  await expect(ana.page.getByTestId('pingsRecebidos')).toHaveText('0');
  await rui.botao('Voltar').click();
  await expect.poll(() => [ana.noAr.fios, rui.noAr.fios]).toEqual([0, 0]);
});

test('the phone asks for the permission, and what keeps it off the air is told', async ({ telefone, servico }) => {
  const { page } = telefone;
  await telefone.responde({ permissaoDeBluetooth: 'undetermined', moduloDeAnfitriao: false });
  await telefone.abrirComo('ana', '/ble-diagnostico');
  await telefone.botao('Ser host (anunciar)').click();
  await telefone.botao('Não permitir').click();
  await expect(page.getByRole('alert')).toContainText('permissões BLE negadas');
  await telefone.botao('Ser host (anunciar)').click();
  await telefone.botao('Permitir').click();
  await expect(registo(telefone)).toContainText(/não consegue criar salas por Bluetooth.*permissões BLE negadas/);

  await page.goto(servico.pagina('/_dev/telefones'));
  const cartao = page.locator('section', { has: page.locator('form[action="/_dev/radio/ana.orvel"]') });
  await cartao.getByText('Bluetooth: Normal').click();
  await cartao.getByRole('button', { name: 'Desligado' }).click();
  await expect(cartao.getByText('Bluetooth: Desligado')).toBeVisible();

  telefone.nome = 'ana';
  await telefone.responde({ permissaoDeBluetooth: 'granted' });
  await telefone.abrirComo('ana', '/configuracoes');
  await telefone.opcao('English').click();
  await telefone.botao(/BLE diagnostics/).click();
  await page.getByPlaceholder('Host code (4 digits)').fill('1234');
  await telefone.botao('Connect').click();
  await expect(registo(telefone)).toContainText('guest error: Bluetooth is off');
  await expect.poll(() => telefone.noAr.fios).toBe(0);
});
