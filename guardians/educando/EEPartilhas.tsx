import { useState } from 'react';
import { apiCriarPartilha, apiPartilhas, type PartilhaCriada, type PartilhaEE } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { useTentativa } from '@/shell/useTentativa';
import { appAlert, SecondaryButton, Text } from '@/ui';
import { EcraDoEducando } from '../EcraDoEducando';
import { useFez18 } from '../educandos';
import { Seccao } from '../Seccao';
import { CartaoDaPartilha } from './CartaoDaPartilha';
import { LigacaoCriada } from './LigacaoCriada';
import { type Escolhas, NovaPartilha } from './NovaPartilha';
import { PorqueFechada } from './PorqueFechada';

/** A link that was just made, with the ids that the list had before: the reply doesn't say which one is new. */
type Feita = PartilhaCriada & { antes: readonly number[] };

function foiRetirada({ antes }: Feita, partilhas: readonly PartilhaEE[]): boolean {
  const novas = partilhas.filter(({ id }) => !antes.includes(id));
  return novas.length > 0 && !novas.some(({ viva }) => viva);
}

/** The links by which a guardian shows part of a child's data to somebody without the app. */
export function EEPartilhas() {
  const { t } = useI18n();
  const { atletaId = '', nome, dados } = useParametros('ee-partilhas');
  const carga = useCarregar(
    ['partilhas-do-educando', atletaId],
    async ({ token }) => ({ ...(await apiPartilhas(token, atletaId)), agoraMs: Date.now() }),
    { esquecer: true },
  );
  const fez18 = useFez18(atletaId);
  const [aberto, setAberto] = useState(!!dados);
  const [escolhas, setEscolhas] = useState<Escolhas>({
    escopo: [dados ?? 'crescimento'],
    dias: 7,
    destinatario: '',
  });
  // The new link's code stands nowhere else, so leaving the screen loses it.
  const [feita, setFeita] = useState<Feita | null>(null);
  const partilhas = carga.dados?.partilhas ?? [];
  const criada = feita && !foiRetirada(feita, partilhas) ? feita : null;

  const tentativa = useTentativa(false);
  const criar = useAcao(
    async ({ token }) => {
      const { escopo, dias, destinatario } = escolhas;
      if (!escopo.length) return appAlert(t('eePartilhas.escolheTitulo'), t('eePartilhas.escolheTxt'));
      const pedida = { atletaId, escopo, dias, destinatario: destinatario.trim(), client_op_id: tentativa.aEnviar() };
      const { partilha } = await carga.conferirSeFalhar(apiCriarPartilha(token, pedida));
      tentativa.acabar();
      setFeita({ ...partilha, antes: partilhas.map(({ id }) => id) });
      setAberto(false);
      setEscolhas((atuais) => ({ ...atuais, destinatario: '' }));
      await carga.recarregar();
    },
    {
      titulo: t('eePartilhas.naoCriarTitulo'),
      semMensagem: t('eePartilhas.naoCriarTxt'),
      semLogin: t('eePartilhas.signIn'),
    },
  );

  return (
    <EcraDoEducando
      title={t('eePartilhas.title')}
      subtitle={nome && t('eePartilhas.de', { nome })}
      carga={carga}
      erro={t('eePartilhas.erroCarregar')}
      seRecusar={(recusa) => (
        <PorqueFechada atletaId={atletaId} nome={nome}>
          {recusa}
        </PorqueFechada>
      )}
      espera={null}
      antes={
        <>
          {criada && <LigacaoCriada criada={criada} largar={() => setFeita(null)} />}
          {fez18 && <Text letra="nota">{fez18}</Text>}
          {aberto && !fez18 && (
            <NovaPartilha
              escolhas={escolhas}
              escolher={setEscolhas}
              criar={criar.fazer}
              aCriar={criar.aFazer}
              cancelar={() => setAberto(false)}
            />
          )}
          {!aberto && !criada && !fez18 && (
            <SecondaryButton
              icon="link"
              label={t('eePartilhas.criarLigacaoSegura')}
              onPress={() => setAberto(true)}
              style={{ borderStyle: 'dashed', borderWidth: 1 }}
            />
          )}
        </>
      }
      depois={(!fez18 || partilhas.length > 0) && <Text letra="detalhe">{t('eePartilhas.rodape')}</Text>}
    >
      {({ partilhas, agoraMs }) =>
        partilhas.length > 0 && (
          <Seccao titulo={t('eePartilhas.secaoLigacoes')}>
            {partilhas.map((partilha) => (
              <CartaoDaPartilha key={partilha.id} partilha={partilha} agoraMs={agoraMs} carga={carga} />
            ))}
          </Seccao>
        )
      }
    </EcraDoEducando>
  );
}
