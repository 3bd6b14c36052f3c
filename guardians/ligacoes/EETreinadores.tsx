import { useState } from 'react';
import {
  apiEeRetirarTreinador,
  apiFisiosEE,
  apiLigarFisio,
  apiResumosFisio,
  apiRetirarFisio,
  apiTreinadoresEE,
} from '@/data/api';
import { recarregarAVista, useCarregar } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { appAlert, Cartao, confirmar, Input, Label, Ligacao, Linha, Pilha, PrimaryButton, Text } from '@/ui';
import { AZUL, VERDE } from '../cores';
import { dataEscrita } from '../dataEscrita';
import { EcraDoEducando } from '../educando/EcraDoEducando';
import { NoDisco } from '../NoDisco';
import { Recado } from '../Recado';
import { ClubesComAcesso } from './ClubesComAcesso';
import { Seccao } from './Seccao';

async function lerQuemAcede(token: string, atletaId: string) {
  const [{ treinadores }, { fisios }, { resumos }] = await Promise.all([
    apiTreinadoresEE(token, atletaId),
    apiFisiosEE(token),
    apiResumosFisio(token, atletaId),
  ]);
  return { treinadores, resumos, fisios: fisios.filter(({ atleta_id }) => atleta_id === atletaId) };
}

/** Who reads one child's data. The guardian takes a coach's or a physiotherapist's access back at once. */
export function EETreinadores() {
  const { t } = useI18n();
  const { atletaId = '' } = useParametros('ee-treinadores');
  const carga = useCarregar(['quem-acede', atletaId], ({ token }) => lerQuemAcede(token, atletaId), { esquecer: true });
  const [codigo, setCodigo] = useState('');
  const semSessao = t('eeTreinadores.signIn');

  const { fazer: retirar } = useAcao(
    async ({ token }, pedir: typeof apiRetirarFisio, id: number) => {
      await pedir(token, id);
      // A club that read the child through this coach goes from its list too.
      await recarregarAVista();
    },
    { titulo: t('eeTreinadores.naoRetirarTitulo'), semMensagem: t('eeTreinadores.naoRetirarTxt'), semSessao },
  );
  const ligar = useAcao(
    async ({ token }) => {
      await apiLigarFisio(token, atletaId, codigo.trim().toUpperCase());
      setCodigo('');
      await carga.recarregar();
      appAlert(t('eeTreinadores.pedidoEnviadoTitulo'), t('eeTreinadores.pedidoEnviadoTxt'));
    },
    { titulo: t('eeTreinadores.naoLigarTitulo'), semMensagem: t('eeTreinadores.naoLigarTxt'), semSessao },
  );

  const botaoDeRetirar = (quem: 'Treinador' | 'Fisio', nome: string, pedir: typeof apiRetirarFisio, id: number) => {
    const label = t('eeTreinadores.retirar');
    const perguntar = () =>
      confirmar(t(`eeTreinadores.retirar${quem}Titulo`), t(`eeTreinadores.retirar${quem}Txt`, { nome }), {
        label,
        onPress: () => retirar(pedir, id),
      });
    return <Ligacao label={label} aria-label={`${label}: ${nome}`} cor="danger" onPress={perguntar} />;
  };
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
    <EcraDoEducando title={t('eeTreinadores.title')} carga={carga} erro={t('eeTreinadores.erroCarregar')} antes={nota}>
      {({ treinadores, fisios, resumos }) => (
        <Pilha gap={18}>
          <Seccao titulo={t('eeTreinadores.secaoTreinadores')} total={treinadores.length}>
            {!treinadores.length && <Text letra="nota">{t('eeTreinadores.semTreinadores')}</Text>}
            {treinadores.map(({ id, nome, clube, desde: quando }) => (
              <Linha
                key={id}
                title={nome}
                subtitle={[clube, desde(quando)].filter(Boolean).join(' · ')}
                inicio={<NoDisco icon="whistle" cor={AZUL} />}
                fim={botaoDeRetirar('Treinador', nome, apiEeRetirarTreinador, id)}
              />
            ))}
          </Seccao>
          <Seccao titulo={t('eeTreinadores.secaoFisios')} total={fisios.length}>
            {fisios.map(({ id, fisio_nome: nome, status }) => (
              <Linha
                key={id}
                title={nome}
                subtitle={t(status === 'pendente' ? 'eeTreinadores.fisioPendente' : 'eeTreinadores.fisioAtivo')}
                inicio={<NoDisco icon="activity" cor={VERDE} />}
                fim={botaoDeRetirar('Fisio', nome, apiRetirarFisio, id)}
              />
            ))}
          </Seccao>
          <ClubesComAcesso atletaId={atletaId} />
          {resumos.length > 0 && (
            <Pilha>
              <Label>{t('eeTreinadores.secaoResumos')}</Label>
              {resumos.map(({ id, fisio, resumo, em }) => (
                <Cartao key={id} cor={VERDE} gap={4}>
                  <Text letra="forte">{fisio}</Text>
                  <Text letra="nota" cor="text">
                    {resumo}
                  </Text>
                  {!!em && <Text letra="miudo">{dataEscrita(em)}</Text>}
                </Cartao>
              ))}
            </Pilha>
          )}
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
          <Text letra="detalhe">{t('eeTreinadores.rodape')}</Text>
        </Pilha>
      )}
    </EcraDoEducando>
  );
}
