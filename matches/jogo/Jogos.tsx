import type { ReactElement } from 'react';
import { podeRegistar } from '@/athletes';
import type { DadosDoJogo } from '@/data/api';
import { apiJogos } from '@/data/api/jogos';
import { useCarregar, useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar, useParametros } from '@/shell/navegar';
import { useAgora } from '@/shell/useAgora';
import {
  Aviso,
  BackHeader,
  Carregado,
  Cartao,
  Label,
  Lista,
  Pilha,
  PrimaryButton,
  Screen,
  SecondaryButton,
  Text,
} from '@/ui';
import { jogosComBanco } from '../banco/jogosComBanco';
import { largarBancosSemJogo } from '../banco/largarBancos';
import { prepararProximos } from '../banco/prepararProximos';
import { jaPassou } from '../registos/jogo';
import { LinhaJogo } from './LinhaJogo';

/** A team that was made without network goes by an id of the phone's until it has been sent. */
const doServidor = (id: string) => /^\d+$/.test(id);

/** A team's games: those to come, then the played ones from the latest. */
export function Jogos() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { id = '', name = '', papel = '' } = useParametros('jogos');
  const agora = useAgora();
  const carga = useCarregar(['jogos', id, papel], async ({ token }) => {
    if (!doServidor(id)) throw new Error();
    const lista = await apiJogos(token, id);
    void largarBancosSemJogo(id, lista.jogos);
    if (podeRegistar(papel || null)) void prepararProximos(lista.jogos);
    return lista;
  });

  return (
    <Screen scroll={false}>
      <BackHeader title={name ? t('jogos.titleTeam', { name }) : t('jogos.title')} />
      {carga.estado === 'erro' ? (
        <SoBancos
          equipa={id}
          erro={carga.erro || t(doServidor(id) ? 'jogos.erroCarregar' : 'jogos.erroSync')}
          repetir={carga.recarregar}
        />
      ) : (
        <Carregado carga={carga} semLogin={t('jogos.semLogin')}>
          {({ jogos, clube_externo_nome }) => (
            <Encontros
              seccoes={[
                { titulo: t('jogos.aVir'), data: jogos.filter((jogo) => !jaPassou(jogo, agora)) },
                { titulo: t('jogos.jaJogados'), data: jogos.filter((jogo) => jaPassou(jogo, agora)).reverse() },
              ]}
              abrir={(jogo) => abrir('jogo', { id: jogo, papel })}
            >
              <Pilha gap={10}>
                <PrimaryButton
                  icon="calendar-plus"
                  label={t('jogos.importarCalendario')}
                  onPress={() => abrir('calendario-importar', { id, name })}
                />
                <SecondaryButton
                  icon="plus"
                  label={t('jogos.adicionarAmigavel')}
                  onPress={() => abrir('jogo', { id: 'novo', team: id, papel })}
                />
                {!!clube_externo_nome && (
                  <Text letra="detalhe">
                    {t('jogos.emparelhadoPre')}
                    <Text cor="text" peso={700}>
                      {clube_externo_nome}
                    </Text>
                    {t('jogos.emparelhadoPos')}
                  </Text>
                )}
                {jogos.length === 0 && (
                  <Cartao cor="textMuted" style={{ borderStyle: 'dashed', paddingVertical: 0, marginTop: 8 }}>
                    <Aviso icon="calendar" title={t('jogos.semJogos')} texto={t('jogos.semJogosSub')} />
                  </Cartao>
                )}
              </Pilha>
            </Encontros>
          )}
        </Carregado>
      )}
    </Screen>
  );
}

/** Without the server no game opens, but a bench that is stored on the phone does. */
function SoBancos({ equipa, erro, repetir }: { equipa: string; erro: string; repetir: () => Promise<void> }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const agora = useAgora();
  const { dados = [] } = useCarregarLocal(['jogosComBanco', equipa], () => jogosComBanco(equipa));
  const falha = <Aviso tipo="falha" texto={erro} botao={{ label: t('common.retry'), onPress: repetir }} />;
  if (!dados.length) return falha;
  // Today's match comes first, also when later ones have been prepared.
  const porJogar = dados.filter((jogo) => !jaPassou(jogo, agora)).reverse();
  const jogados = dados.filter((jogo) => jaPassou(jogo, agora));
  return (
    <Encontros
      seccoes={[
        { titulo: t('jogo.abrirBanco'), data: porJogar },
        { titulo: t('jogos.jaJogados'), data: jogados },
      ]}
      abrir={(id) => abrir('banco', { id })}
    >
      {falha}
    </Encontros>
  );
}

interface EncontrosProps {
  seccoes: { titulo: string; data: DadosDoJogo[] }[];
  abrir: (id: string) => void;
  /** Above the games. */
  children: ReactElement;
}

function Encontros({ seccoes, abrir, children }: EncontrosProps) {
  return (
    <Lista
      data={seccoes.flatMap(({ titulo, data }) => (data.length ? [titulo, ...data] : []))}
      keyExtractor={(item) => (typeof item === 'string' ? item : String(item.id))}
      renderItem={({ item }) =>
        typeof item === 'string' ? (
          <Label style={{ marginTop: 16, marginBottom: 8 }}>{item}</Label>
        ) : (
          <LinhaJogo jogo={item} onPress={() => abrir(String(item.id))} />
        )
      }
      topo={children}
      initialNumToRender={14}
      windowSize={5}
    />
  );
}
