// Installs the Chromium without a window, in which the app's tests take a third less time.
import { instalarDoSistema } from './comum.mjs';

instalarDoSistema('chromium-headless-shell');
