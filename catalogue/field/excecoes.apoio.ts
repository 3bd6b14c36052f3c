/*
 * Holds the two lists that soften the rules: EXCECOES excuses single faults after the rules have
 * run, while PARECIDOS is read by the drawing rule itself. An entry that trips a rule in two ways
 * needs two exceptions, which is why some are built by mapping several texts onto one id.
 * PARECIDOS is written with short ids and gets its "base-" prefix at the end. A pair may look
 * alike only if both ids stand in the same group: plc-3 and mbc-4 may, plc-3 and mbc-3 may not.
 */
import type { Regra } from './falha.apoio';

/**
 * Ties one id, one rule and one piece of text together. When the entry is mended or the wording of
 * a rule's message changes, the exception stops matching: the old fault shows up again, if it is
 * still there, and the exception is reported as unneeded.
 */
interface Excecao {
  /**
   * The whole id with its prefix, since it is looked up as it stands among the ids of a fault.
   */
  id: string;
  /**
   * Faults of the entry under other rules still count, whatever their text.
   */
  regra: Regra;
  /** A part of the fault's text: the exception holds only for faults that contain it. */
  oQue: string;
  /**
   * For readers only: conferir matches on the other three fields and never prints this one.
   */
  porque: string;
}

/** Single entries that a rule doesn't hold for. One that isn't needed is reported too. */
export const EXCECOES: readonly Excecao[] = [
  {
    id: 'base-mbc-15',
    regra: 'material',
    oQue: 'ball',
    porque: 'as bolas já estão com as crianças, do exercício anterior',
  },
  { id: 'base-fi-26', regra: 'material', oQue: 'cone', porque: 'os cones são as balizas dos outros trios' },
  ...['mate onde a seta acaba', 'a seta drib'].map(
    (oQue): Excecao => ({
      id: 'base-mbc-7',
      regra: 'movimento',
      oQue,
      porque: 'a criança está sentada e leva a bola com as mãos, sem sair do lugar',
    }),
  ),
  {
    id: 'base-agc-6',
    regra: 'movimento',
    oQue: 'mate onde a seta acaba',
    porque: 'a serpentina acaba na última estaca, e o segundo passo começa já depois dela',
  },
  {
    id: 'base-pvc-5',
    regra: 'movimento',
    oQue: 'mate U onde a seta acaba',
    porque: 'quem foi urso volta caranguejo, e a letra muda',
  },
  ...['mate onde a seta acaba', 'ball onde a seta acaba'].map(
    (oQue): Excecao => ({
      id: 'base-fi-22',
      regra: 'movimento',
      oQue,
      porque: 'o segundo passo começa já depois da última estaca, no remate',
    }),
  ),
  ...['ball onde a seta acaba', 'a seta pass'].map(
    (oQue): Excecao => ({
      id: 'base-jr-25',
      regra: 'movimento',
      oQue,
      porque: 'o segundo passo mostra também o passe do joker que acabou de chegar',
    }),
  ),
  {
    id: 'base-aqc-27',
    regra: 'movimento',
    oQue: 'mate onde a seta acaba',
    porque: 'o segundo passo é o apito: cada um volta ao início da sua estação',
  },
  ...['a seta pass', 'a seta move'].map(
    (oQue): Excecao => ({
      id: 'base-aqc-30',
      regra: 'movimento',
      oQue,
      porque: 'a devolução sai do pé de quem recebeu, e o segundo passo mostra a corrida que levou ao remate',
    }),
  ),
  {
    id: 'base-plc-14',
    regra: 'movimento',
    oQue: 'o material muda',
    porque: 'os dois cones da chegada só entram no segundo passo',
  },
  { id: 'base-tc-33', regra: 'movimento', oQue: 'o material muda', porque: 'os cones derrubados saem do desenho' },
  { id: 'base-fi-49', regra: 'movimento', oQue: 'o material muda', porque: 'o despertador derrubado sai do desenho' },
  { id: 'base-fi-20', regra: 'movimento', oQue: 'o material muda', porque: 'o cone derrubado sai do desenho' },
  { id: 'base-jr-28', regra: 'movimento', oQue: 'o material muda', porque: 'o cone derrubado sai do desenho' },
  ...['base-fi-27', 'base-fi-31'].map(
    (id): Excecao => ({ id, regra: 'movimento', oQue: 'o material muda', porque: 'o cone só marca onde se espera' }),
  ),
  { id: 'base-fi-36', regra: 'movimento', oQue: 'o material muda', porque: 'o pino derrubado sai do desenho' },
  {
    id: 'base-aqc-10',
    regra: 'movimento',
    oQue: 'a seta pass',
    porque: 'o segundo passo mostra também o passe que acabou de chegar',
  },
  { id: 'base-agc-50', regra: 'seguranca', oQue: 'arcos', porque: 'o arco rola de pé' },
  { id: 'base-fi-37', regra: 'seguranca', oQue: 'arcos', porque: 'os arcos estão em pé, presos aos postes' },
  { id: 'base-pvc-25', regra: 'seguranca', oQue: 'arcos', porque: 'o arco anda nas mãos' },
  { id: 'base-fi-45', regra: 'seguranca', oQue: 'barreiras', porque: 'só as bolas lhe tocam' },
];

/**
 * Entries whose drawings may look alike within their group, since a posture or a gait is the exercise. Their notes name
 * it, and no two share one.
 */
export const PARECIDOS: readonly (readonly string[])[] = [
  ['pvc-29', 'frc-13'],
  ['pvc-34', 'frc-3', 'mbc-19'],
  ['plc-3', 'frc-1', 'mbc-1', 'mbc-2', 'mbc-4', 'mbc-14', 'mbc-18'],
  ['frc-10', 'mbc-3', 'mbc-10', 'mbc-16', 'mbc-17'],
  ['mbc-11', 'mbc-12'],
].map((grupo) => grupo.map((id) => `base-${id}`));
