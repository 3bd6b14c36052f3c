import { useEffect, useState } from 'react';
import { CASOS, telefoneNovo } from '@/data/store/casos.apoio';
import { BackHeader, Screen, Text } from '@/ui';

/** The cases begin with empty records, so only the browser phone of this name runs them. */
const TELEFONE = /^casos\./;

interface Resultado {
  nome: string;
  falha: string | null;
}

async function correr(dizer: (resultado: Resultado) => void): Promise<void> {
  for (const [nome, caso] of Object.entries(CASOS)) {
    const falha = await telefoneNovo()
      .then(caso)
      .then(
        () => null,
        (erro) => String(erro?.message || erro?.cause || erro),
      );
    dizer({ nome, falha });
  }
}

/** Runs the store's own cases against the browser's database, as the logic tests do under Node. */
export function CasosDoStore() {
  const [resultados, setResultados] = useState<Resultado[]>([]);
  useEffect(() => {
    if (!TELEFONE.test(globalThis.location?.hostname ?? '')) return;
    void correr((resultado) => setResultados((antes) => [...antes, resultado]));
  }, []);
  return (
    <Screen>
      <BackHeader title={`${resultados.length} / ${Object.keys(CASOS).length}`} />
      {resultados.map(({ nome, falha }) => (
        <Text key={nome} role="listitem" cor={falha ? 'danger' : 'text'} style={{ marginBottom: 8 }}>
          {falha ? `✗ ${nome}: ${falha}` : `✓ ${nome}`}
        </Text>
      ))}
    </Screen>
  );
}
