/*
 * Loads the suggestions to a guardian and draws a card with two answers for those still open. The
 * hook keeps the answered ids beside the loaded list, and the caller hands its results to
 * Sugestoes. An answer goes to the service first; only then does `aoResponder` add the id, which
 * takes the card away and raises the count that GuardianHome watches.
 */
import { useState } from 'react';
import {
  apiEeAceitarSugestao,
  apiEeDispensarSugestao,
  apiEeSugestoes,
  recusouDeVez,
  type SugestaoClinica,
} from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { appAlert, Cartao, Fila, Pilha, PrimaryButton, SecondaryButton, Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { Legenda } from './Legenda';

/** What coaches suggest to a guardian, without what was answered since. */
export function useSugestoes() {
  const { dados } = useCarregar(['sugestoes-ao-encarregado'], ({ token }) => apiEeSugestoes(token));
  // Kept apart from the load, so an answered card goes at once, without loading the list again.
  const [respondidas, setRespondidas] = useState<readonly number[]>([]);
  return {
    porResponder: dados?.sugestoes.filter((s) => !respondidas.includes(s.id)) ?? [],
    respondidas: respondidas.length,
    // Builds on the previous state, so two answers in quick succession both stay in the list.
    aoResponder: (id: number) => setRespondidas((antes) => [...antes, id]),
  };
}

interface Props extends Pick<ReturnType<typeof useSugestoes>, 'porResponder' | 'aoResponder'> {
  /** Says of which child. */
  comNome: boolean;
}

/** Coaches suggest that a clinician should see an analysis; the guardian decides. */
export function Sugestoes({ porResponder, aoResponder, comNome }: Props) {
  // Binds the id here, so a card can report its answer without knowing about the list.
  return porResponder.map((s) => (
    <Sugestao key={s.id} sugestao={s} comNome={comNome} aoResponder={() => aoResponder(s.id)} />
  ));
}

interface SugestaoProps {
  sugestao: SugestaoClinica;
  comNome: boolean;
  aoResponder: () => void;
}

function Sugestao({ sugestao, comNome, aoResponder }: SugestaoProps) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { id, treinador, vista, em, atleta_id, atleta_nome } = sugestao;
  const { fazer: responder } = useAcao(
    async ({ token }, aceitar: boolean) => {
      const pedir = aceitar ? apiEeAceitarSugestao : apiEeDispensarSugestao;
      try {
        await pedir(token, id);
      } catch (erro) {
        // Other failures go on to useAcao, and the card stays, so the guardian can try again.
        if (!recusouDeVez(erro)) throw erro;
        // A refusal says that the suggestion is over: its coach has left, or the other guardian has answered.
        aoResponder();
        return appAlert(t('home.naoFoiPossivel'), t('home.sugAcabou'));
      }
      aoResponder();
      // A yes leads straight on to the sharing screen for this child, with the posture data named;
      // a dismissal ends with the card gone.
      if (aceitar) abrir('ee-partilhas', { atletaId: atleta_id, nome: atleta_nome, dados: 'postura' });
    },
    { titulo: t('home.naoFoiPossivel'), semMensagem: t('home.comLigacao') },
  );
  // The parts are joined without a separator, so the translations have to bring their own spaces.
  // A missing date or an unwanted name drops out, and the full stop comes last either way.
  const texto = [
    t('home.sugTexto', { treinador, vista }),
    em && t('home.sugData', { data: diaMesAno(em) }),
    comNome && t('home.sugAtleta', { atleta: atleta_nome }),
    '.',
  ];
  return (
    <Cartao cor="accent" tinta>
      <Legenda icon="share">{t('home.sugestaoTreinador')}</Legenda>
      <Text letra="nota">{texto.filter(Boolean).join('')}</Text>
      <Fila gap={10} style={{ marginTop: 4 }}>
        <Pilha style={{ flex: 1 }}>
          <PrimaryButton label={t('home.aceitar')} onPress={() => responder(true)} />
        </Pilha>
        <Pilha style={{ flex: 1 }}>
          <SecondaryButton label={t('home.dispensar')} onPress={() => responder(false)} />
        </Pilha>
      </Fila>
    </Cartao>
  );
}
