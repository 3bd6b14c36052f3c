import type { ComponentProps } from 'react';
import { carregarCargaSemanal } from '@/athletes';
import { apiJogosDoEducando, apiMeusJogos, type JogoDoAtleta } from '@/data/api';
import { hoje } from '@/data/dias';
import { getMyAtleta } from '@/data/store';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useContaDosRegistos } from '@/shell/login';
import { useParametros } from '@/shell/navegar';
import { useAgora } from '@/shell/useAgora';
import { usePeca } from '@/shell/usePeca';
import { BackHeader, Carregado, Cartao, FalhaAoRecarregar, Label, Lista, Pilha, Screen, SemLogin, Text } from '@/ui';
import { falar } from '@/ui/falar';
import { CartaoDeConvocatoria } from './CartaoDeConvocatoria';
import { proximosJogos } from './epoca';
import { respostaDada, variante } from './frases';
import { LinhaDeJogo } from './LinhaDeJogo';
import { NumerosDaEpoca } from './NumerosDaEpoca';

const DIAS = 365;

/** An athlete's call-ups, season and past games; with `atletaId`, a child's as the guardian sees them. */
export function DiaDeJogo() {
  const { atletaId, nome = '' } = useParametros('dia-de-jogo');
  const educando = atletaId ? { nome } : null;
  const dia = hoje(useAgora());
  const carga = useCarregar(['diaDeJogo', atletaId], async ({ token }) => {
    const { jogos } = await (atletaId ? apiJogosDoEducando(token, atletaId, DIAS) : apiMeusJogos(token, DIAS));
    return jogos ?? [];
  });
  // An expired login must not show as a season without games.
  const semConta = useContaDosRegistos() === undefined && carga.estado === 'semLogin';

  const aoResponder = async (resposta: Promise<{ jogo: JogoDoAtleta }>) => {
    const { jogo: novo } = await carga.conferirSeFalhar(resposta);
    await carga.substituir((antes) =>
      antes?.map((jogo) => (jogo.jogo_id === novo.jogo_id ? { ...jogo, ...novo } : jogo)),
    );
    falar(respostaDada(novo, educando));
  };

  return (
    <Screen scroll={false}>
      <BackHeader title={variante('titulo', educando)} />
      <Carregado carga={{ ...carga, dados: semConta ? [] : carga.dados }} erro={variante('erro', educando)}>
        {(jogos) => (
          <>
            <FalhaAoRecarregar texto={carga.erro && variante('erro', educando)} repetir={carga.recarregar} />
            <Lista
              data={jogos.filter(({ data }) => data <= dia)}
              keyExtractor={({ jogo_id }) => String(jogo_id)}
              renderItem={({ item }) => <LinhaDeJogo jogo={item} />}
              topo={
                <Pilha gap={20} style={{ marginBottom: 8 }}>
                  {semConta && <SemLogin />}
                  <Proximos jogos={proximosJogos(jogos, dia)} educando={educando} aoResponder={aoResponder} />
                  <NumerosDaEpoca jogos={jogos} hoje={dia} />
                  {!educando && <EstaSemana />}
                  <Label>{variante('jogos', educando)}</Label>
                </Pilha>
              }
              vazio={<SemJogos texto={variante('semJogos', educando)} />}
              windowSize={5}
            />
          </>
        )}
      </Carregado>
    </Screen>
  );
}

type ProximosProps = Pick<ComponentProps<typeof CartaoDeConvocatoria>, 'educando' | 'aoResponder'> & {
  jogos: readonly JogoDoAtleta[];
};

function Proximos({ jogos, educando, aoResponder }: ProximosProps) {
  const { t } = useI18n();
  return (
    <Pilha>
      <Label>{t('diaDeJogo.proximo')}</Label>
      {jogos.length === 0 && <SemJogos texto={variante('semProximo', educando)} />}
      {jogos.map((jogo) => (
        <CartaoDeConvocatoria key={jogo.jogo_id} jogo={jogo} educando={educando} aoResponder={aoResponder} />
      ))}
    </Pilha>
  );
}

function SemJogos({ texto }: { texto: string }) {
  return (
    <Cartao>
      <Text letra="nota">{texto}</Text>
    </Cartao>
  );
}

/** The athlete's load this week. Nothing while the account's own record isn't on the phone. */
function EstaSemana() {
  const { t } = useI18n();
  const CargaSemanalCard = usePeca(carregarCargaSemanal);
  const { dados: eu } = useCarregar(['diaDeJogoAtleta'], ({ user }) => getMyAtleta(user.id), { local: true });
  if (!eu || !CargaSemanalCard) return null;
  return (
    <Pilha>
      <Label>{t('diaDeJogo.estaSemana')}</Label>
      <CargaSemanalCard atletaId={eu.id} />
    </Pilha>
  );
}
