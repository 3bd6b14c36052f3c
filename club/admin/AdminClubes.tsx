/*
 * Lists the clubes with one form above them, for a new club or for the one being edited. The
 * proposals, the form and the deletion share a single `decisao`, which is given the list's reload,
 * and while it is busy the cards and the link at the top are told so. Which form is open is held
 * in `aberto`; the club shown in it comes from the loaded list where possible.
 */
import { useRef, useState } from 'react';
import type { FlatList } from 'react-native';
import type { ClubeAdmin } from '@/data/api';
import { apiAdminClubes, apiAdminClubesPendentes, apiAdminEliminarClube } from '@/data/api/administracao';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { confirmar, Label, Ligacao, Pilha } from '@/ui';
import { CartaoDoClube } from './CartaoDoClube';
import { EcraDeAdmin } from './EcraDeAdmin';
import { FormularioDoClube } from './FormularioDoClube';
import { ListaDeAdmin } from './ListaDeAdmin';
import { PropostasDeClube } from './PropostasDeClube';
import { useDecisao } from './useDecisao';

/** Every club and school, and the proposed ones, which an administrator approves or sends back. */
export function AdminClubes() {
  const { t } = useI18n();
  return (
    <EcraDeAdmin title={t('adminClubes.title')}>
      <Clubes />
    </EcraDeAdmin>
  );
}

function Clubes() {
  const { t } = useI18n();
  const carga = useCarregar(
    ['adminClubes'],
    async ({ token }) => {
      // Both lists load together, so proposals and clubs appear, or fail, as one.
      const [pendentes, todos] = await Promise.all([apiAdminClubesPendentes(token), apiAdminClubes(token)]);
      return { propostas: pendentes.clubes, clubes: todos.clubes };
    },
    { esquecer: true },
  );
  const decisao = useDecisao(carga.recarregar);
  // Null means no form, 'novo' an empty one, and a club the form for editing it.
  const [aberto, setAberto] = useState<ClubeAdmin | 'novo' | null>(null);
  const lista = useRef<FlatList<ClubeAdmin>>(null);
  // Undefined without a form and null for 'novo', so neither matches a club below. It is also the
  // form's `key`: going from one club to another builds a new form instead of keeping what was
  // typed.
  const id = typeof aberto === 'object' ? aberto?.id : null;
  // The club as last loaded. The form falls back on the one in `aberto` if the list no longer has
  // it.
  const emEdicao = carga.dados?.clubes.find((clube) => clube.id === id);

  const editar = (clube: ClubeAdmin) => {
    setAberto(clube);
    // The form stands at the top of the list, out of sight of a card further down.
    lista.current?.scrollToOffset({ offset: 0 });
  };
  const eliminar = (clube: ClubeAdmin) => {
    const { equipas } = clube.membros;
    // With 3 teams the question names that number; with none it only says that the step is final.
    const perde = equipas > 0 ? t('adminClubes.eliminarComEquipas', { n: equipas }) : t('adminClubes.naoSeDesfaz');
    confirmar(t('adminClubes.eliminarTitle', { nome: clube.nome }), perde, {
      label: t('common.delete'),
      onPress: () =>
        decisao.fazer(async (token) => {
          // A failed request throws here, so the form stays open. After success it closes only if
          // it showed this club.
          await apiAdminEliminarClube(token, clube.id);
          if (clube.id === id) setAberto(null);
        }),
    });
  };

  return (
    <ListaDeAdmin
      ref={lista}
      carga={carga}
      aberto={aberto === 'novo' ? aberto : id}
      itens={({ clubes }) => clubes}
      keyExtractor={(clube) => String(clube.id)}
      initialNumToRender={6}
      topo={
        <Pilha gap={12}>
          <Ligacao
            label={t(aberto ? 'common.close' : 'adminClubes.criarClube')}
            disabled={decisao.aFazer}
            onPress={() => setAberto(aberto ? null : 'novo')}
            style={{ alignSelf: 'flex-start' }}
          />
          {aberto && (
            <FormularioDoClube
              key={id}
              clube={aberto === 'novo' ? null : (emEdicao ?? aberto)}
              decisao={decisao}
              fechar={() => setAberto(null)}
            />
          )}
        </Pilha>
      }
      resumo={({ propostas, clubes }) => (
        <Pilha gap={12}>
          <PropostasDeClube propostas={propostas} decisao={decisao} />
          <Label style={{ marginBottom: 0 }}>{t('adminClubes.todos', { n: clubes.length })}</Label>
        </Pilha>
      )}
      renderItem={({ item }) => (
        <CartaoDoClube
          clube={item}
          ocupado={decisao.aFazer}
          editar={() => editar(item)}
          eliminar={() => eliminar(item)}
        />
      )}
    />
  );
}
