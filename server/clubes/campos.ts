/*
 * Parsers for a written date and an uploaded document, each with its own refusal message.
 */
import { comRecusa, dia, ficheiro } from '../http/entrada';

export const DIA_ESCRITO = comRecusa(dia, 'Essa data não existe. Escreve-a como aaaa-mm-dd.');
export const PAPEL_ENVIADO = comRecusa(
  ficheiro('application/pdf', 'image/jpeg', 'image/png'),
  'Este ficheiro não serve. Escolhe um PDF, ou uma foto em JPEG ou PNG.',
);
