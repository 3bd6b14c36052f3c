// `npm run android`: builds the release app and installs it on every connected phone.
// `npm run android -- --ligar`: only leads the phones to the development server again, after their cable was out.
import { correr, instalar } from './comum.mjs';

await instalar();
correr('tsx', ['scripts/android/instalar.ts', ...process.argv.slice(2)]);
