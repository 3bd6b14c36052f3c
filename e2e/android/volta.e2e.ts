/*
 * Makes a test of each stop outside the gallery: the phone signs in where the stop names somebody,
 * opens the address, makes the taps and must show the stop's text in Portuguese.
 */
import { enderecoDe, POR_PASTA } from '../volta';
import { ler } from '../volta/texto';
import { test } from './teste.apoio';

for (const [pasta, paragens] of Object.entries(POR_PASTA)) {
  // An installed app has no gallery.
  for (const paragem of paragens.filter(({ rota }) => rota !== 'galeria')) {
    // The `describe` confines `test.use` to this one stop.
    test.describe(() => {
      test.use({ acrescentos: !!paragem.acrescento });
      test(`${pasta}/${paragem.nome}`, async ({ telemovel, servico }) => {
        const { quem, edicao, semRede, toques = [], mostra } = paragem;
        const endereco = await enderecoDe(paragem, servico.db);
        const android = telemovel(edicao);
        if (quem) await android.entrarComo(quem);
        // With `nunca` not even the first start has a network; otherwise that start runs online
        // before the cut.
        if (semRede === 'nunca') android.cortarRede();
        await android.arrancar();
        if (semRede) {
          android.cortarRede();
          // Anew, so that it shows only what the phone has kept.
          await android.arrancar(endereco);
        } else {
          await android.abrir(endereco);
        }
        for (const toque of toques) {
          await android.tocar(ler(toque, 'pt'));
          await android.sossegar();
        }
        await android.ver(ler(mostra, 'pt'));
        await android.sossegar();
        android.conferirAcesso();
      });
    });
  }
}
