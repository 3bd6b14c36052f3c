import { useState } from 'react';
import {
  apiEeRetirarTreinador,
  apiFisiosEE,
  apiLigarFisio,
  apiPartilhas,
  apiResumosFisio,
  apiTreinadoresEE,
} from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { appAlert, Cartao, Input, Linha, Pilha, PrimaryButton, Resto, Text } from '@/ui';
import { AZUL, VERDE } from '../cores';
import { dataEscrita } from '../dataEscrita';
import { EcraDoEducando } from '../EcraDoEducando';
import { CartaoDaPartilha } from '../educando/CartaoDaPartilha';
import { PorqueFechada } from '../educando/PorqueFechada';
import { useFez18 } from '../educandos';
import { NoDisco } from '../NoDisco';
import { Recado } from '../Recado';
import { Seccao } from '../Seccao';
import { ClubesComAcesso } from './ClubesComAcesso';
import { Fisios } from './Fisios';
import { LinhaDeAcesso } from './LinhaDeAcesso';
import { Retirado } from './Retirado';

async function lerQuemAcede(token: string, atletaId: string) {
  const [{ treinadores, retirados = [], encarregados = [] }, { fisios }, { partilhas }, { resumos }] =
    await Promise.all([
      apiTreinadoresEE(token, atletaId),
      apiFisiosEE(token),
      apiPartilhas(token, atletaId),
      apiResumosFisio(token, atletaId),
    ]);
  return {
    treinadores,
    retirados,
    encarregados,
    resumos,
    fisios: fisios.filter(({ atleta_id }) => atleta_id === atletaId),
    partilhas: partilhas.filter(({ viva }) => viva),
    agoraMs: Date.now(),
  };
}

/** Everybody who reads one child's data. What the guardian takes back ends at once. */
export function EETreinadores() {
  const { t } = useI18n();
  const { atletaId = '', nome } = useParametros('ee-treinadores');
  const carga = useCarregar(['quem-acede', atletaId], ({ token }) => lerQuemAcede(token, atletaId), { esquecer: true });
  const fez18 = useFez18(atletaId);
  const [codigo, setCodigo] = useState('');
  const semLogin = t('eeTreinadores.signIn');

  const ligar = useAcao(
    async ({ token }) => {
      await carga.conferirSeFalhar(apiLigarFisio(token, atletaId, codigo.trim().toUpperCase()));
      setCodigo('');
      await carga.recarregar();
      appAlert(t('eeTreinadores.pedidoEnviadoTitulo'), t('eeTreinadores.pedidoEnviadoTxt'));
    },
    { titulo: t('eeTreinadores.naoLigarTitulo'), semMensagem: t('eeTreinadores.naoLigarTxt'), semLogin },
  );

  const desde = (quando: string | null) => {
    const data = dataEscrita(quando, { month: 'short', year: 'numeric' });
    return data && t('eeTreinadores.desde', { data });
  };

  const nota = (
    <Recado icon="shield-check" cor={AZUL}>
      {t('eeTreinadores.notaTxt')}
    </Recado>
  );
  return (
    <EcraDoEducando
      title={t('eeTreinadores.title')}
      subtitle={nome && t('eeTreinadores.de', { nome })}
      carga={carga}
      erro={t('eeTreinadores.erroCarregar')}
      seRecusar={(recusa) => (
        <PorqueFechada atletaId={atletaId} nome={nome}>
          {recusa}
        </PorqueFechada>
      )}
      antes={nota}
    >
      {({ treinadores, retirados, fisios, partilhas, encarregados, resumos, agoraMs }) => (
        <Pilha gap={12}>
          <Seccao titulo={t('eeTreinadores.secaoTreinadores')} total={treinadores.length}>
            {!treinadores.length && <Text letra="nota">{t('eeTreinadores.semTreinadores')}</Text>}
            {treinadores.map(({ id, nome, clube, desde: quando }) => (
              <LinhaDeAcesso
                key={id}
                quem="Treinador"
                nome={nome}
                subtitle={[clube, desde(quando)].filter(Boolean).join(' · ')}
                icon="whistle"
                cor={AZUL}
                fica={!!fez18}
                retirar={(token) => apiEeRetirarTreinador(token, id)}
                carga={carga}
              />
            ))}
            {treinadores.length > 0 && <Text letra="detalhe">{t('eeTreinadores.oTreinadorVe')}</Text>}
            {!fez18 && retirados.map((retirado) => <Retirado key={retirado.id} {...retirado} carga={carga} />)}
          </Seccao>
          <Fisios fisios={fisios} quem="Fisio" fica={!!fez18} carga={carga} />
          <Resto>
            {partilhas.length > 0 && (
              <Seccao titulo={t('eeTreinadores.secaoPartilhas')} total={partilhas.length}>
                {partilhas.map((partilha) => (
                  <CartaoDaPartilha key={partilha.id} partilha={partilha} agoraMs={agoraMs} carga={carga} />
                ))}
              </Seccao>
            )}
            <ClubesComAcesso atletaId={atletaId} treinadores={treinadores.length} />
            {encarregados.length > 0 && (
              <Seccao titulo={t('eeTreinadores.secaoEncarregados')} total={encarregados.length}>
                {encarregados.map((nome) => (
                  <Linha
                    key={nome}
                    title={nome}
                    subtitle={t('eeTreinadores.veOMesmo')}
                    inicio={<NoDisco icon="user" cor={AZUL} />}
                  />
                ))}
              </Seccao>
            )}
            {resumos.length > 0 && (
              <Seccao titulo={t('eeTreinadores.secaoResumos')}>
                {resumos.map(({ id, fisio, resumo, em }) => (
                  <Cartao key={id} cor={VERDE} gap={4}>
                    <Text letra="forte">{fisio}</Text>
                    <Text letra="nota" cor="text">
                      {resumo}
                    </Text>
                    {!!em && <Text letra="miudo">{dataEscrita(em)}</Text>}
                  </Cartao>
                ))}
              </Seccao>
            )}
            {fez18 ? (
              <Text letra="nota">{fez18}</Text>
            ) : (
              <Cartao title={t('eeTreinadores.addFisioTitulo')} gap={10}>
                <Text letra="nota">{t('eeTreinadores.addFisioTxt')}</Text>
                <Input
                  value={codigo}
                  onChangeText={setCodigo}
                  placeholder={t('eeTreinadores.codigoPlaceholder')}
                  autoCapitalize="characters"
                  autoCorrect={false}
                />
                <PrimaryButton
                  label={t(ligar.aFazer ? 'eeTreinadores.ligando' : 'eeTreinadores.ligarFisio')}
                  onPress={() => codigo.trim() && ligar.fazer()}
                />
              </Cartao>
            )}
            {!fez18 && <Text letra="detalhe">{t('eeTreinadores.rodape')}</Text>}
          </Resto>
        </Pilha>
      )}
    </EcraDoEducando>
  );
}
