/**
 * The spaces at which no line may break: before a "·" or a number's unit, within a product, after "n.º", and after the
 * "+" of a button named in a text.
 */
const ESPACO_QUE_LIGA =
  / (?= *·)|(?<=n\.º|"\+) |(?<=\d) (?=× )|(?<=\d ×) |(?<=\d) (?=(?:ms|s|min|h|m|cm|km|kg|fps|pts|AU|KB|MB)(?![\wÀ-ÿ])|[%€°])/g;

/** What holds for every text: no line begins with a "·", or with the unit of a number. */
export const comLigacoes = (texto: string): string => texto.replace(ESPACO_QUE_LIGA, '\u00A0');

/**
 * For facts in narrow places: dates, scores, age groups, a number with what it counts or what it ends, and whom a match
 * is against stay whole too, and no score ends a text on a line of its own.
 */
export const semPartir = (texto: string): string =>
  texto
    .replace(/· (?=\d+–\d+$)/, '·\u00A0')
    .replace(/(?<=\d)[-–](?=\S)|[-–](?=\d)/g, '$&\u2060')
    .replace(/(?<=[a-zà-ÿ]) (?=\d+s?(?: ·|$))/g, '\u00A0')
    .replace(/(\d|@|\bvs) /g, '$1\u00A0');
