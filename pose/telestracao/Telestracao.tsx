import { useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { apiTelestracao, apiTelestracaoEndereco } from '@/data/api';
import { listAtletas } from '@/data/store';
import { useCarregar, useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar, useParametros } from '@/shell/navegar';
import { type Rascunho, useRascunho } from '@/shell/useRascunho';
import { useVoltar } from '@/shell/useVoltar';
import { appAlert, BackHeader, Carregado, Mensagem, Pilha, Screen, Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { Editor } from './Editor';
import type { EdicaoPorGravar } from './edicao';
import { Palco } from './Palco';
import { type Aberta, useTelestracao } from './useTelestracao';
import { VistaDoAtleta } from './VistaDoAtleta';

/** A clip with marks that move: the coach makes them, the athlete watches. The phone keeps only what isn't saved yet. */
export function Telestracao() {
  const { t } = useI18n();
  const { id, atletaId } = useParametros('telestracao');
  const carga = useCarregar(
    ['telestracao', id, atletaId],
    async ({ token }): Promise<Aberta> => {
      if (!id) throw new Error();
      const { telestracao } = await apiTelestracao(token, id);
      // Where the service doesn't tell whose it is, the exercise that led here does.
      const documento = { ...telestracao, atleta_id: telestracao.atleta_id ?? atletaId };
      return { documento, endereco: documento.tem_video ? (await apiTelestracaoEndereco(token, id)).url : null };
    },
    { esquecer: true },
  );
  const rolo = useRef<ScrollView>(null);
  return (
    <Screen ref={rolo}>
      {!carga.dados && <BackHeader title={t('telestracao.title')} />}
      <Carregado carga={carga} semLogin={t('telestracao.semLogin')} erro={carga.erro || t('telestracao.naoAbriu')}>
        {(aberta) => <ComRascunho key={id} aberta={aberta} aoTopo={() => rolo.current?.scrollTo({ y: 0 })} />}
      </Carregado>
    </Screen>
  );
}

interface Props {
  aberta: Aberta;
  aoTopo: () => void;
}

/** Opens the document once the phone has read what the coach had drawn in it when the app was ended. */
function ComRascunho(props: Props) {
  const { atleta_id, id } = props.aberta.documento;
  const rascunho = useRascunho<EdicaoPorGravar>('telestração', `${atleta_id}:${id}`);
  return rascunho && <TelestracaoAberta {...props} rascunho={rascunho} />;
}

function TelestracaoAberta({ aberta, aoTopo, rascunho }: Props & { rascunho: Rascunho<EdicaoPorGravar> }) {
  const { t } = useI18n();
  const { voltar } = useNavegar();
  const [erro, setErro] = useState<string | null>(null);
  const aberto = useTelestracao(aberta, rascunho, (texto) => {
    setErro(texto);
    // The line with the message stands at the top, and the buttons at the bottom.
    if (texto) aoTopo();
  });
  const { titulo, posso_editar, expira_em } = aberto.edicao.documento;
  const atletas = useCarregarLocal(['atletasDaTelestracao'], listAtletas).dados;

  const sairSemGuardar = () => {
    aberto.largar();
    voltar();
  };
  const perguntar = () =>
    appAlert(t('telestracao.sairTitulo'), t('telestracao.sairCorpo'), [
      { text: t('telestracao.sairFicar'), style: 'cancel' },
      { text: t('telestracao.sairSemGuardar'), style: 'destructive', onPress: sairSemGuardar },
      { text: t('telestracao.sairGuardar'), onPress: () => void aberto.gravarESair.fazer() },
    ]);
  const sair = aberto.alterada ? perguntar : voltar;
  useVoltar(sair);

  const expira = expira_em ? ` · ${t('telestracao.expira', { data: diaMesAno(expira_em) })}` : '';
  return (
    <>
      <BackHeader
        title={titulo || t('telestracao.semNome')}
        subtitle={posso_editar ? atletas?.find(({ id }) => id === aberta.documento.atleta_id)?.nome : undefined}
        onBack={sair}
      />
      <Pilha gap={12}>
        <Text letra="detalhe">{t('telestracao.fica') + expira}</Text>
        <Mensagem texto={erro} />
        <Palco aberto={aberto} />
        {posso_editar ? <Editor aberto={aberto} /> : <VistaDoAtleta aberto={aberto} />}
      </Pilha>
    </>
  );
}
