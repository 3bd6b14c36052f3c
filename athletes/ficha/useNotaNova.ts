import { useState } from 'react';
import { apiCriarNota } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { consultas } from '@/shell/sessao';

/** The note being written. It lives longer than the diary's tab, so it reaches the list by its key. */
export function useNotaNova(atletaId: string) {
  const { t } = useI18n();
  const [texto, setTexto] = useState('');
  const [rever, setRever] = useState(false);
  const gravar = useAcao(
    async ({ token, user }) => {
      const recarregar = () => consultas.invalidateQueries({ queryKey: [user.id, 'diario', atletaId] });
      await apiCriarNota(token, { texto: texto.trim(), atleta_ids: [atletaId], rever }).catch((falha) => {
        // With only the answer lost it is there, and the coach must see that before saving it again.
        void recarregar();
        throw falha;
      });
      // What was typed while a slow network took the note isn't thrown away.
      setTexto((agora) => (agora.startsWith(texto) ? agora.slice(texto.length).trimStart() : agora));
      setRever(false);
      await recarregar();
    },
    { titulo: t('atleta.saveFailTitle'), semSessao: false },
  );
  const gravarNotaDiario = () => {
    if (texto.trim()) void gravar.fazer();
  };
  return { texto, setTexto, rever, setRever, aGuardar: gravar.aFazer, gravarNotaDiario };
}

export type NotaNova = ReturnType<typeof useNotaNova>;
