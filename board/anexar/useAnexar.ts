/*
 * Leads the coach from the open drawing to an exercise attached to a session. `comecar` checks
 * that attaching is possible, saves the drawing and reads the offer; the offer being there is what
 * opens the sheet. From the sheet, `anexar` saves once more, sends the item and closes it by
 * clearing the offer.
 */
import { type ComponentProps, useState } from 'react';
import { apiCoachCalendario, apiExercicioSessoes, apiSessaoAcrescentarItem, apiSessaoGet, getAuth } from '@/data/api';
import { hoje } from '@/data/dias';
import { getExercicio } from '@/data/store';
import { syncNow } from '@/data/sync';
import { useAcaoLocal } from '@/shell/fazer';
import { appAlert } from '@/ui';
import type { DesenhoAberto } from '../guardar/useDesenho';
import type { FolhaAnexar } from './FolhaAnexar';
import { itemAAnexar } from './itemAAnexar';
import { esteMesEOSeguinte, sessoesOferecidas } from './sessoesOferecidas';

type Folha = ComponentProps<typeof FolhaAnexar>;
type Oferta = Pick<Folha, 'sessoes' | 'jaAnexadas'>;

const SEM_SESSAO = 'Entra na tua conta para anexar.';

/**
 * Asked for at each use, as the sheet may have been open for a while. It throws, and the sheet
 * shows the message.
 */
async function tokenDeAgora(): Promise<string> {
  const auth = await getAuth();
  if (!auth) throw new Error(SEM_SESSAO);
  return auth.token;
}

async function lerOferta(token: string, ex: string): Promise<Oferta> {
  const dia = hoje();
  // The calendar comes by month, so the next one is read too; otherwise little would be offered on
  // the last days of a month.
  const [meses, comEle] = await Promise.all([
    Promise.all(esteMesEOSeguinte(dia).map((mes) => apiCoachCalendario(token, mes))),
    apiExercicioSessoes(token, ex),
  ]);
  const sessoes = meses.flatMap((mes) => mes.sessoes ?? []);
  return { sessoes: sessoesOferecidas(sessoes, dia), jaAnexadas: new Set(comEle.sessoes) };
}

const lerFases = async (sessao: string) => (await apiSessaoGet(await tokenDeAgora(), sessao)).sessao?.fases ?? [];

/** Puts the open exercise into one of the coach's sessions. `folha` is what `FolhaAnexar` takes, while it is open. */
export function useAnexar(
  ex: string | undefined,
  nome: string | undefined,
  { editavel, gravarSePreciso, exercicio }: Pick<DesenhoAberto, 'editavel' | 'gravarSePreciso' | 'exercicio'>,
) {
  // `null` is the closed sheet.
  const [oferta, setOferta] = useState<Oferta | null>(null);

  const leitura = useAcaoLocal(
    async () => {
      if (!ex) {
        return appAlert(
          'Sem exercício',
          'Este desenho é um rascunho. Abre a prancheta a partir de um exercício da biblioteca para o poderes anexar a uma sessão.',
        );
      }
      const auth = await getAuth();
      // Told here under its own title. Thrown, it would come under the one for sessions that
      // couldn't be read.
      if (!auth) return appAlert('Sem sessão iniciada', SEM_SESSAO);
      if (!editavel) return appAlert('O desenho ainda não abriu', 'Só o podes anexar depois de abrir.');
      // A save that fails has said so itself.
      if (await gravarSePreciso()) setOferta(await lerOferta(auth.token, exercicio() ?? ex));
    },
    { titulo: 'Não consegui ler as sessões' },
  );

  // The order matters: the save comes before the id is read, and the id before the record and the
  // item. A failure on the way leaves the offer in place, so the sheet stays open for another try.
  async function anexar(ex: string, sessao: string, fase: number | null): Promise<void> {
    const token = await tokenDeAgora();
    // The coach may have gone on drawing while the sessions were read.
    if (!(await gravarSePreciso())) throw new Error('O desenho não ficou gravado, por isso não o anexei.');
    // The save may have begun the exercise anew.
    const id = exercicio() ?? ex;
    // The record only adds a category and a duration.
    const registo = await getExercicio(id).catch(() => null);
    const { ja_estava } = await apiSessaoAcrescentarItem(token, sessao, itemAAnexar(id, nome, registo, fase));
    // Not waited for: the item is already on the server.
    syncNow();
    setOferta(null);
    if (ja_estava) appAlert('Já lá estava', 'Esse exercício já estava nessa sessão — não o pus outra vez.');
    else appAlert('Anexado', 'O exercício entrou na sessão com o desenho de agora.');
  }

  const folha: Folha | null =
    ex && oferta
      ? {
          ...oferta,
          exercicio: nome || 'este exercício',
          lerFases,
          onAnexar: (sessao, fase) => anexar(ex, sessao, fase),
          onFechar: () => setOferta(null),
        }
      : null;
  return { comecar: leitura.fazer, aLer: leitura.aFazer, folha };
}
