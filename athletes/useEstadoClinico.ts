import { estadosClinicos, getDb } from '@/data/store';
import { useCarregar } from '@/shell/carregar';
import { buscarEstadoClinico } from './estadosClinicos';

/** What the physiotherapist last said of an athlete: as the phone has it, until the server answers. */
export function useEstadoClinico(atletaId: string) {
  const { dados: guardado } = useCarregar(
    ['estado-clinico-guardado', atletaId],
    async () => (await estadosClinicos(await getDb())).get(atletaId) ?? null,
    { local: true },
  );
  const { dados, recusada } = useCarregar(['estado-clinico', atletaId], ({ token }) =>
    buscarEstadoClinico(token, atletaId),
  );
  return recusada ? null : (dados ?? guardado ?? null);
}
