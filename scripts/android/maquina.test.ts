/*
 * Checks the decisions of `verMaquina` on plain data, without running Java or adb. `TUDO`
 * describes a computer that lacks nothing, and the tests change only the fields they are about, so
 * what is then reported comes from that change. The phones that aren't ready are read from sample
 * output of `adb devices` by `lerTelemoveis`, which ties the two functions together.
 */
import { expect, test } from 'vitest';
import { lerTelemoveis, verMaquina } from './maquina';

const java = (versao: string) => ({
  versao,
  caminho: `/java-${versao}/bin/java`,
  casa: `/java-${versao}`,
  compila: !versao.endsWith('-jre'),
});
const PRONTO = { serie: 'A1', estado: 'device', processador: 'arm64-v8a' };
const TUDO = {
  javas: [java('17.0.13')],
  sdk: '/sdk',
  licencaAceite: true,
  telemoveis: [PRONTO],
  windows: false,
  pasta: '/home/ana/projetos/da/treinadora/orvel-quane',
  jaConstruida: true,
};

test('a computer with all that it takes builds for its phones alone, without a word', () => {
  expect(verMaquina(TUDO)).toMatchObject({ java: TUDO.javas[0], processadores: ['arm64-v8a'], erros: [], avisos: [] });
});

// The first Java that serves is taken, not the newest: 21 wins in the first row because it stands
// before 17. `1.8.0_402` counts as 8 and `25-ea` as 25, both outside 17 to 21, and the `-jre`
// ending makes the helper above say that there is no compiler.
test.each([
  [['25.0.1', '21.0.5', '17.0.13'], '21.0.5'],
  [['1.8.0_402', '16.0.2', '17'], '17'],
  [['21.0.5-jre', '17.0.13'], '17.0.13'],
  [['22', '25-ea', '17-jre'], undefined],
  [[], undefined],
])('of the Java versions %o it takes %s', (versoes, escolhida) => {
  const { java: achada, ambiente, erros } = verMaquina({ ...TUDO, javas: versoes.map((versao) => java(versao)) });
  expect([achada?.versao, ambiente.JAVA_HOME]).toEqual([escolhida, escolhida && `/java-${escolhida}`]);
  expect(erros).toHaveLength(escolhida ? 0 : 1);
  if (!escolhida) for (const versao of versoes) expect(erros[0]).toContain(`${versao} in /java-${versao}/bin/java`);
});

test('who has named the wrong folder in JAVA_HOME is not told to name one there', () => {
  const { erros } = verMaquina({ ...TUDO, javas: [], javaHomeErrado: '/jdk-17/bin' });
  expect(erros).toEqual([expect.stringMatching(/17 to 21.*JAVA_HOME must name.*“\/jdk-17\/bin”/)]);
});

test('options for Java stay out of the build', () => {
  const { ambiente } = verMaquina(TUDO);
  for (const nome of ['_JAVA_OPTIONS', 'JAVA_TOOL_OPTIONS', 'JDK_JAVA_OPTIONS']) {
    // The key itself must be there, holding undefined; leaving it out would fail here.
    expect(ambiente).toHaveProperty(nome, undefined);
  }
});

const WINDOWS = { windows: true, pasta: 'C:\\app', sdk: 'C:\\Sdk' };

// The limit for the path is 35 characters: `C:\` has 3, so 32 letters just fit and 33 bring the
// warning.
test.each<[string, Partial<typeof TUDO> | { sdk: undefined }, 'erros' | 'avisos', (string | RegExp)[]]>([
  ['no SDK', { sdk: undefined }, 'erros', [/Android Studio and open it once/]],
  ['licences to accept', { licencaAceite: false }, 'avisos', ['SDK Manager']],
  ['no phone', { telemoveis: [] }, 'avisos', ['not installed']],
  ['a first build', { jaConstruida: false }, 'avisos', ['GB']],
  ['Windows', WINDOWS, 'avisos', []],
  ['Windows, 35 characters', { ...WINDOWS, pasta: `C:\\${'a'.repeat(32)}` }, 'avisos', []],
  ['Windows, 36 characters', { ...WINDOWS, pasta: `C:\\${'a'.repeat(33)}` }, 'avisos', ['36 characters']],
  [
    'Windows, a space',
    { ...WINDOWS, sdk: 'C:\\Users\\Ana Silva\\Sdk' },
    'avisos',
    [/space.*C:\\Users\\Ana Silva\\Sdk/],
  ],
])('%s', (_, achado, onde, esperado) => {
  // Both lists are compared whole, so a message too many fails a case just as a missing one does.
  const maquina = verMaquina({ ...TUDO, ...achado });
  const ditas = { erros: maquina.erros, avisos: maquina.avisos };
  expect(ditas).toEqual({
    erros: [],
    avisos: [],
    [onde]: esperado.map((texto) => expect.stringMatching(texto)),
  });
});

test('each phone says what it waits for; without one that is ready the build is for all', () => {
  // The heading has no tab and is skipped, the `\r` is dropped, and a state may contain spaces, as
  // that of C3 does.
  const telemoveis = lerTelemoveis(
    'List of devices attached\r\nB2\tunauthorized\r\nC3\tno permissions (missing udev rules?); see [http://x]\r\nD4\toffline\r\n\r\n',
  );
  const espera = [/B2.*allow USB debugging/, /C3.*udev/, /D4.*offline/].map((texto) => expect.stringMatching(texto));
  const { avisos, erros, processadores } = verMaquina({ ...TUDO, telemoveis });
  expect([erros, avisos]).toEqual([[], [...espera, expect.stringContaining('not installed')]]);
  expect(processadores).toHaveLength(4);

  const emulador = { serie: 'emulator-5554', estado: 'device', processador: 'x86_64' };
  // The processors follow the fixed order of `PROCESSADORES`, not that of the phones: the emulator
  // comes first here, yet `x86_64` comes last. Phones that aren't ready add none.
  const comDois = verMaquina({ ...TUDO, telemoveis: [emulador, PRONTO, ...telemoveis] });
  expect(comDois).toMatchObject({ processadores: ['arm64-v8a', 'x86_64'], avisos: espera });
});
