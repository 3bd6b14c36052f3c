import { TEXTOS as accounts } from '@/accounts/index.textos';
import { consentPendingBanner } from '@/athletes/consentPendingBanner.textos';
import { TEXTOS as athletes } from '@/athletes/index.textos';
import { TEXTOS as board } from '@/board/index.textos';
import { TEXTOS as catalogue } from '@/catalogue/index.textos';
import { TEXTOS as club } from '@/club/index.textos';
import { TEXTOS as drills } from '@/drills/index.textos';
import { bioLock } from '@/frame/bioLock.textos';
import { TEXTOS as guardians } from '@/guardians/index.textos';
import { TEXTOS as matches } from '@/matches/index.textos';
import { TEXTOS as pose } from '@/pose/index.textos';
import { TEXTOS as sessions } from '@/sessions/index.textos';
import { TEXTOS as ui } from '@/ui/index.textos';
import { common } from './common.textos';
import { falhas } from './falhas.textos';

/** What each folder offers. A new dictionary goes into its folder's `index.textos.ts`, not here. */
export const POR_PASTA = [
  accounts,
  athletes,
  board,
  catalogue,
  club,
  drills,
  guardians,
  matches,
  pose,
  sessions,
  ui,
  { bioLock, common, consentPendingBanner, falhas },
] as const;

type Juntos<L> = L extends readonly [infer Um, ...infer Resto] ? Um & Juntos<Resto> : unknown;

/** Every dictionary of the app by its namespace, which is the first half of each key. */
export const DICIONARIOS: Juntos<typeof POR_PASTA> = Object.assign({}, ...POR_PASTA);
