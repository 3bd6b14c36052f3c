/*
 * Shows a ranking fetched from the API for the drill and level chosen in the filter. The screen's
 * parameters give the first filter, and after that the state kept here rules. Drill, level and
 * order form both the loading key and the request, and the rows that come back are filtered,
 * numbered and drawn by `Classificado`. Without a login, a text asking for one is passed on to be
 * shown.
 */
import { useState } from 'react';
import { apiGlobalRanking, type GlobalRankingRow, rankingEmblemaUrl, rankingPhotoUrl } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { Avatar, BackHeader, Carregado, Fila, Linha, Lista, Mensagem, Screen, Separador, Text } from '@/ui';
import { semPartir } from '@/ui/semPartir';
import { FiltroDeDrill } from './FiltroDeDrill';
import { lerFiltro, nivelDe } from './filtro';
import { LugarGlobal } from './LugarGlobal';

/** The best score of each athlete over all accounts, for one drill at one level. */
export function GlobalRanking() {
  const { t } = useI18n();
  const parametros = useParametros('global');
  // The parameters are read in the state's initialiser, thus on the first render only; later the
  // filter changes through `mudar`.
  const [filtro, mudar] = useState(() => lerFiltro(parametros));
  const { drill } = filtro;
  const nivel = nivelDe(filtro);
  // The key names each value that the request takes from the filter. A value added to the request
  // belongs in the key too, or two different tables would share one entry.
  const carga = useCarregar(['rankingGlobal', drill.id, nivel.id, drill.order], ({ token }) =>
    apiGlobalRanking(token, drill.id, nivel.id, drill.order),
  );

  // Rows for which `drill.semToque` holds are dropped before the list numbers them, so the places
  // run 1, 2, 3 without gaps. The order is the one in which the rows arrive, and equal scores
  // still get different places.
  return (
    <Screen scroll={false}>
      <BackHeader title={t('global.title')} />
      <FiltroDeDrill textos="global" filtro={filtro} mudar={mudar} />
      <Carregado carga={carga} semLogin={t('global.noauth')}>
        {({ rows }) => (
          <Lista
            data={(rows ?? []).filter(({ best }) => !drill.semToque(best))}
            renderItem={({ item, index }) => (
              <Classificado atleta={item} lugar={index + 1} pontos={drill.scoreText(item.best)} />
            )}
            ItemSeparatorComponent={Separador}
            topo={<Mensagem texto={carga.erro} />}
            vazio={t('global.empty', { drill: drill.short, level: nivel.label })}
          />
        )}
      </Carregado>
    </Screen>
  );
}

function Classificado({ atleta, lugar, pontos }: { atleta: GlobalRankingRow; lugar: number; pontos: string }) {
  const { t } = useI18n();
  const { nome_publico, foto_ref, escalao, clube, emblema_ref, tentativas } = atleta;
  // Just 1 takes the singular; 0 takes the plural, like the larger counts.
  const registos = `${tentativas} ${t(tentativas === 1 ? 'global.record' : 'global.records')}`;
  // With a club, the line below the name holds the `escalao`, if there is one, and the club with
  // its emblem. Without a club it holds the `escalao` alone, and the number of records appears
  // only when that is empty too.
  return (
    <Linha
      simples
      title={nome_publico}
      inicio={
        <LugarGlobal lugar={lugar}>
          <Avatar nome={nome_publico} uri={foto_ref && rankingPhotoUrl(foto_ref)} />
        </LugarGlobal>
      }
      fim={
        <Text letra="titulo" cor="accent">
          {pontos}
        </Text>
      }
      style={{ paddingVertical: 3 }}
    >
      {clube ? (
        <Fila quebra gap={4} style={{ rowGap: 0 }}>
          {!!escalao && <Text letra="miudo">{semPartir(`${escalao} ·`)}</Text>}
          <Fila gap={4} style={{ flexShrink: 1 }}>
            {!!emblema_ref && <Avatar quadrado size={14} nome={clube} uri={rankingEmblemaUrl(emblema_ref)} />}
            <Text letra="miudo" style={{ flexShrink: 1 }}>
              {clube}
            </Text>
          </Fila>
        </Fila>
      ) : (
        <Text letra="miudo">{escalao || registos}</Text>
      )}
    </Linha>
  );
}
