import { translate } from '@/shell/traducao';
import { PALAVRA_PASSE } from '../servico.apoio';
import { enderecoDe, VOLTA } from '../volta';
import { nomeDe } from './nativo/leitor';
import { ehTexto, textoDe, visiveis } from './nativo/vistas';
import { expect, test } from './teste.apoio';

test('historias/drill: signs in by the form, plays a drill, and its result reaches the server', async ({
  telemovel,
  servico,
}) => {
  const resultados = () => servico.linhas('resultados');
  const antigos = new Set((await resultados()).map(({ id }) => id));
  const android = telemovel();
  await android.arrancar('/conta');

  await android.escrever(translate('pt', 'conta.phEmail'), 'tomas@exemplo.test');
  await android.escrever(translate('pt', 'conta.phPassword'), PALAVRA_PASSE);
  await android.tocar('Entrar');
  await android.ver('Tomás');
  await android.sossegar();

  await android.abrir('/drills/reacao-simples');
  await android.ver('Tomás Nogueira');
  await android.tocar('3');
  await android.sossegar();
  await android.tocar('Começar');
  for (let i = 0; i < 3; i++) {
    await android.ver('JÁ!');
    // A touch sooner than anybody can react would count as a guess.
    const visto = performance.now();
    await android.ate('The clock stands still', () => performance.now() - visto > 250);
    await android.tocar('JÁ!');
    await android.ate('The touch did not count', () => !android.textos().includes('JÁ!'));
  }
  await android.ver('Registado no Top 100 · Tomás Nogueira');

  const novo = await android.ate('The result did not reach the server', async () =>
    (await resultados()).find(({ id }) => !antigos.has(id)),
  );
  expect(novo).toMatchObject({ drill: 'reacao', levelId: 't3' });
});

test('historias/sistema: asks for leave to remind, hides the bar on each return, and an alert puts the keyboard away', async ({
  telemovel,
}) => {
  const android = telemovel();
  const vezes = (oQue: string) => android.feito.filter((f) => f === oQue).length;
  await android.arrancar();
  await android.sairEVoltar();
  expect(vezes('esconder barra')).toBe(2);

  await android.abrir('/conta');
  await android.escrever(translate('pt', 'conta.phEmail'), 'tomas@exemplo.test');
  await android.escrever(translate('pt', 'conta.phPassword'), 'outra-qualquer');
  await android.tocar('Entrar');
  await android.ver('OK');
  await android.ate('The keyboard stayed up', () => vezes('blur'));

  await android.entrarComo('tomas');
  await android.arrancar();
  await android.ate('The daily phrase was not scheduled', () => vezes('agendar frase-diaria'));
});

test('historias/avisos: who has just said no to notices is not asked again by the home', async ({ telemovel }) => {
  const android = telemovel();
  const perguntas = () => android.feito.filter((f) => f === 'perguntar por avisos').length;
  android.feitio.recusaAvisos = true;
  await android.entrarComo('tomas');
  await android.arrancar();
  await android.ate('Nobody asked', perguntas);
  await android.abrir('/conta');
  await android.voltar();
  await android.ver('Tomás');
  expect(perguntas()).toBe(1);
});

test('historias/lingua: choosing English changes every label at once, and keeps what was typed', async ({
  telemovel,
}) => {
  const android = telemovel();
  await android.arrancar('/conta');
  await android.tocar('Criar conta');
  await android.escrever(translate('pt', 'conta.phEmail'), 'a.meio@');
  await android.ver('Encarregado de Educação');
  await android.abrir('/configuracoes');
  await android.tocar('English');
  await android.ver(translate('en', 'configuracoes.title'));
  await android.voltar();
  // This label is read through a getter, by a component that is given nothing new.
  await android.ver('Parent or guardian');
  expect(android.vistas().filter((v) => v.props.text === 'a.meio@')).toHaveLength(1);
});

test('historias/clipe: a clip filmed while Android ended the app is ready to be sent, and other copies go', async ({
  telemovel,
  servico,
}) => {
  const android = telemovel();
  const apagados = () => android.feito.flatMap((f) => f.match(/^apagar file:\/\/\/cache\/(.*)/)?.[1] ?? []);
  android.deixarNaCache('ImagePicker/antigo.mp4', 16);
  android.deixarNaCache('ImagePicker/foto.jpeg');
  android.deixarNaCache('videos/da-vez-anterior.mp4');
  android.deixarNaCache('ImagePicker/filmado.mp4', 14);
  await android.entrarComo('ana');
  await android.arrancar();
  expect(apagados().sort()).toEqual(['ImagePicker/antigo.mp4', 'ImagePicker/foto.jpeg', 'videos/da-vez-anterior.mp4']);

  await android.abrir('/analise-captura');
  await android.ver('vídeo pronto');
  // The second child may have been chosen for the next clip.
  await android.tocar('Inês Carvalhal');
  await android.tocar('Tomás Nogueira');
  await android.sossegar();
  // Android ends the app once more: the clip waits in the list.
  await android.arrancar('/analise-captura');
  await android.tocar('Atleta por escolher');
  await android.ver('vídeo pronto');
  await android.tocar('Tomás Nogueira');
  await android.tocar('Enviar para análise');
  await android.ate('The clip was not sent', () => servico.db.first('SELECT 1 FROM trabalhos_de_analise'));
  const enviado = /^apagar file:\/\/\/documentos\/clipes\/\d+\/filmado\.mp4$/;
  await android.ate('The sent copy was left behind', () => android.feito.some((f) => enviado.test(f)));

  await android.abrir('/analise-captura');
  await android.tocar('Galeria');
  await android.ver('Não foi possível abrir a galeria.');
  await android.ate('Half a clip was left behind', () => apagados().includes('ImagePicker/meio.mp4'));

  android.deixarNaCache('ImagePicker/de-quem-sai.mp4');
  await android.abrir('/conta');
  await android.tocar('Terminar sessão');
  await android.ver('Cancelar');
  await android.tocar('Terminar');
  await android.ate('A copy outlasts the session', () => apagados().includes('ImagePicker/de-quem-sai.mp4'));
});

test('historias/eliminada: the clips of a coach whose account was deleted go with it, and the sign-in shows', async ({
  telemovel,
  servico,
}) => {
  const android = telemovel();
  android.deixarNaCache('ImagePicker/filmado.mp4', 14);
  await android.entrarComo('ana');
  await android.arrancar('/analise-captura');
  await android.ver('vídeo pronto');
  const alice = await servico.como('alice');
  await alice.pedir('DELETE', `/admin/users/${(await servico.como('ana')).id}`);
  await android.arrancar('/atletas');
  await android.ver('Conta eliminada');
  await android.ver('Continuar com o Google');
  const apagado = /^apagar file:\/\/\/documentos\/clipes\/\d+\/filmado\.mp4$/;
  await android.ate('The clip was left behind', () => android.feito.some((f) => apagado.test(f)));
});

test('historias/sala: plays a reaction room over the real-time channel, and the tap reaches the server', async ({
  telemovel,
  servico,
}) => {
  const android = telemovel();
  await android.entrarComo('tomas');
  await android.arrancar();
  await android.sossegar();
  await android.abrir('/drills/sala-reacao');
  await android.tocar('Criar sala (anfitrião)');
  await android.tocar('Iniciar treino');
  await android.ver('TOCA');
  // A touch sooner than anybody can react leaves the light up.
  const visto = performance.now();
  await android.ate('The clock stands still', () => performance.now() - visto > 250);
  await android.tocar('TOCA');
  await android.ver('100%');
  await android.ate('The tap did not reach the server', () =>
    servico.db.first('SELECT 1 FROM reacoes WHERE run IS NULL'),
  );
  await android.tocar('Terminar');
  await android.ver('Sessão terminada');
});

test('historias/plano: builds a plan, shows a code for it, and saves it', async ({ telemovel, servico }) => {
  const android = telemovel();
  await android.entrarComo('ana');
  await android.arrancar();
  await android.sossegar();
  await android.abrir('/sessao-plano');
  await android.escrever(translate('pt', 'sessaoPlano.nomePlaceholder'), 'No telemóvel');
  await android.tocar('+ Adicionar exercício');
  await android.escrever(translate('pt', 'sessaoPlano.pesquisarBiblioteca'), 'coifa');
  await android.tocar('Coifa dos rotadores');
  await android.tocar('Executa sozinho?');
  for (const toque of ['Atribuir', 'Tomás Nogueira', 'Atribuir BLE']) await android.tocar(toque);
  await android.ver('À espera que os atletas entrem…');
  await android.tocar('Terminar');
  await android.tocar('Guardar');
  await android.ate('The plan did not reach the server', () =>
    servico.db.first("SELECT 1 FROM linhas WHERE dados->>'nome' = 'No telemóvel'"),
  );
});

test('historias/flash: one phone conducts a run and another is its target', async ({ telemovel, servico }) => {
  const [comando, alvo] = [telemovel(), telemovel()];
  for (const android of [comando, alvo]) {
    await android.entrarComo('tomas');
    await android.arrancar();
    await android.sossegar();
    await android.abrir('/drills/flash');
  }
  await comando.tocar('Criar sala (comando)');
  await comando.ver('Alvos ligados: 0');
  const sala = await servico.db.first<{ codigo: string }>('SELECT codigo FROM salas ORDER BY id DESC');
  await alvo.escrever('Código da sala', sala?.codigo ?? '');
  await alvo.tocar('Entrar como alvo');
  await alvo.ver('À espera do comando…');
  await comando.ver('Alvos ligados: 1');

  await comando.tocar('Tomás Nogueira');
  await comando.escrever('Por nº de alvos', '1');
  await comando.tocar('Iniciar run');
  await alvo.tocar('TOCA');
  await comando.ver('100%');
  await comando.tocar('Sair');
  await alvo.ver('Sessão terminada');
});

test('historias/documento: downloads a paper with the token, has an app show it, and deletes it with the screen', async ({
  telemovel,
  servico,
}) => {
  const android = telemovel('brenn');
  const fez = (oQue: RegExp) => android.feito.some((f) => oQue.test(f));
  await android.entrarComo('sonia');
  await android.arrancar();
  for (const toque of ['Quotas e documentos', 'Documentos', 'Por validar', 'Matilde', 'Abrir']) {
    await android.tocar(toque);
    await android.sossegar();
  }
  await android.ate('No app was asked to show it', () => fez(/^android.intent.action.VIEW application\/pdf %PDF/));
  expect(fez(/^partilhar|^apagar/)).toBe(false);
  android.feitio.semLeitor = true;
  await android.tocar('Abrir');
  await android.ate('Nothing was shared', () => fez(/^partilhar Exame médico-desportivo.pdf application\/pdf %PDF/));

  await servico.pedir('POST', '/_dev/papeis', { pessoa: 'sonia', papel: 'administrativo', tem: '0' });
  await android.tocar('Abrir');
  await android.ver('Sem acesso a este ficheiro.');
  await android.tocar('OK');
  await android.tocar(translate('pt', 'common.back'));
  const apagados = () => android.feito.filter((f) => /^apagar .*descargas\/\d+-Exame m_dico-desportivo.pdf$/.test(f));
  await android.ate('A copy was left behind', () => apagados().length === 3);
});

test('historias/envio: a picked paper arrives under its own name, and its copy goes however the upload ends', async ({
  telemovel,
  servico,
}) => {
  const android = telemovel();
  const apagados = () => android.feito.filter((f) => /^apagar .*cache\/documentos\//.test(f)).length;
  await android.entrarComo('helena');
  await android.arrancar();
  await android.tocar('Quotas e documentos');
  await android.tocar('Enviar Exame');
  await android.escrever('aaaa-mm-dd', '2099-02-30');
  await android.tocar('Escolher foto ou PDF');
  await android.ate('The refused copy was left behind', () => apagados() === 1);

  await android.escrever('aaaa-mm-dd', '2099-06-30');
  await android.tocar('Escolher foto ou PDF');
  await android.ver('Cartão da Inês.pdf · Por validar');
  await android.ate('The sent copy was left behind', () => apagados() === 2);
  expect(await servico.db.all("SELECT base64 FROM documentos WHERE validade LIKE '2099%'")).toEqual([
    { base64: btoa('%PDF-1.4') },
  ]);
});

test("historias/foto: a new photo is sent, and none of the picker's copies stays", async ({ telemovel, servico }) => {
  const android = telemovel();
  await android.entrarComo('tomas');
  await android.arrancar();
  await android.abrir('/perfil');
  await android.tocar('Mudar foto');
  const apagadas = () => android.feito.filter((f) => /^apagar .*ImagePicker\/(inteira|cortada)/.test(f));
  await android.ate('The copies were left behind', () => apagadas().length === 2);
  expect(await servico.db.first("SELECT 1 FROM imagens WHERE base64 = '/9j/4A=='")).toBeTruthy();
});

test('historias/analise: the still shows from memory, and an accepted observation becomes a plan', async ({
  telemovel,
}) => {
  const android = telemovel('orvel');
  await android.entrarComo('ana');
  await android.arrancar();
  await android.abrir('/analises');
  await android.tocar('ACEITÁVEL');
  await android.tocar('Ver o momento medido');
  // Android's image loader keeps on disk whatever it fetches itself.
  await android.ate('No still from memory', () =>
    android.vistas().some(({ props }) => props.source?.[0]?.uri?.startsWith('data:image/png;base64,iVBOR')),
  );
  await android.tocar('Aceitar');
  await android.tocar('Criar plano a partir desta análise');
  await android.ver('aquecimento sugerido');
});

test('historias/correio: a request about the data reaches the mail app whole, whatever the name holds', async ({
  telemovel,
  servico,
}) => {
  await servico.db.run("UPDATE contas SET nome = 'Zé & Filhos?' WHERE email = 'ines@exemplo.test'");
  const android = telemovel();
  await android.entrarComo('helena');
  await android.arrancar();
  await android.tocar('Consentimentos e dados');
  await android.tocar('Exportar os dados');
  const pedido = await android.ate('No app was asked to open it', () => android.feito.find((f) => /^abrir/.test(f)));
  expect(pedido).toMatch(/^abrir mailto:[^?]+\?subject=[^&?]+Z%C3%A9%20%26%20Filhos%3F&body=[^&?]+%0A$/);
});

test('historias/leitor: who only hears the phone is told of failures and questions, and needs no finger', async ({
  telemovel,
  servico,
}) => {
  const android = telemovel();
  await android.arrancar('/conta');
  await android.escrever(translate('pt', 'conta.phEmail'), 'helena@exemplo.test');
  await android.escrever(translate('pt', 'conta.phPassword'), 'outra-qualquer');
  await android.tocar('Entrar');
  await android.ouvir('O email ou a palavra-passe não estão certos.');
  await android.tocar('OK');
  // The button has been busy once, and is still called the same.
  await android.escrever(translate('pt', 'conta.phPassword'), PALAVRA_PASSE);
  await android.tocar('Entrar');
  await android.ver('Terminar sessão');

  await android.abrir('/');
  await android.tocar('Quem está conectado');
  await android.tocar('Retirar');
  await android.ouvir(translate('pt', 'eeTreinadores.retirarTreinadorTitulo'));

  const doTreinador = telemovel('brenn');
  await doTreinador.entrarComo('rui');
  await doTreinador.arrancar();
  await doTreinador.abrir('/atletas');
  await doTreinador.mandar('Alice Fontes', 'longpress');
  await doTreinador.ouvir('Remover Alice Fontes?');

  const ficha = VOLTA.find(({ nome }) => nome === 'ficha-convocados');
  if (!ficha) throw new Error('The tour has lost its call-up.');
  await doTreinador.arrancar(await enderecoDe(ficha, servico.db));
  await doTreinador.ver('Confirmou');
  doTreinador.conferirAcesso();
  const convocados = doTreinador.vistas().filter(({ props }) => props.testID === 'convocado');
  const respostas = doTreinador
    .vistas()
    .filter((v) => v.props.role === 'radiogroup' && textoDe(v).includes('Confirmou'));
  expect(respostas.length).toBe(convocados.length);
  for (const [n, grupo] of respostas.entries()) {
    expect(convocados[n]?.filhos.flatMap(visiveis).filter(ehTexto).map(textoDe)).toContain(nomeDe(grupo));
  }
});
