import { useEffect, useEffectEvent, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { getAuth } from '@/data/api';
import { NOTA_DA_EQUIPA } from '@/data/store';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useRascunhoAEnviar } from '@/shell/useRascunho';
import { appAlert, Cartao, Chip, Fila, Input, Label, Ligacao, PrimaryButton, SecondaryButton, Text, Visto } from '@/ui';
import { useNomesDistintos } from '@/ui/useNomesDistintos';
import { type RascunhoDaNota, useNotaEscrita } from '../useNotaEscrita';
import type { LinhaDeMembro } from './membros';

interface DaEquipa {
  membros: readonly Pick<LinhaDeMembro, 'atleta_id' | 'nome'>[];
  equipaNome: string;
}

interface Props extends DaEquipa {
  equipa: string;
  /** While the team loads. After each load, a card on which the coach isn't working starts afresh. */
  aCarregar: boolean;
  /** The style of the button that opens the card. */
  fechada: StyleProp<ViewStyle>;
}

/** One private note, filed in the diary of each athlete who was present. It goes straight to the server. */
export function NotaEquipa({ equipa, membros, equipaNome, aCarregar, fechada }: Props) {
  const { t } = useI18n();
  // The note keeps the team's id from when it was opened: a team that was made here gets another from the server
  // meanwhile.
  const [aoAbrir] = useState(equipa);
  const rascunho: RascunhoDaNota | undefined = useRascunhoAEnviar(NOTA_DA_EQUIPA, aoAbrir);
  // Open from the start where a note waits to be saved.
  const [escolhida, setAberta] = useState<boolean>();
  const aberta = escolhida ?? !!rascunho?.inicio();

  const recomecar = useEffectEvent(() => {
    const escrito = rascunho?.inicio();
    if (escrito && !aberta && !escrito.texto) rascunho?.guardar(null);
  });
  useEffect(() => {
    if (!aCarregar) recomecar();
  }, [aCarregar]);

  if (!membros.length) return null;
  if (!aberta || !rascunho) {
    return (
      <SecondaryButton cor="accent" label={t('notaEquipa.addNote')} onPress={() => setAberta(true)} style={fechada} />
    );
  }
  return <NotaAberta membros={membros} equipaNome={equipaNome} rascunho={rascunho} fechar={() => setAberta(false)} />;
}

interface NotaAbertaProps extends DaEquipa {
  rascunho: RascunhoDaNota;
  fechar: () => void;
}

function NotaAberta({ membros, equipaNome, rascunho, fechar }: NotaAbertaProps) {
  const { t } = useI18n();
  const nomeDe = useNomesDistintos();
  const { texto, rever, mudar, enviar, ...escrita } = useNotaEscrita(rascunho);
  const todos = membros.map(({ atleta_id }) => atleta_id);
  const presentes = escrita.presentes?.filter((id) => todos.includes(id)) ?? todos;
  const estaoTodos = presentes.length === todos.length;
  const escolher = (ids: string[]) => mudar({ presentes: ids });
  const alternar = (id: string) =>
    escolher(presentes.includes(id) ? presentes.filter((outro) => outro !== id) : [...presentes, id]);

  const guardar = useAcaoLocal(
    async () => {
      const n = presentes.length;
      if (!texto.trim()) return appAlert(t('notaEquipa.faltaNotaTitle'), t('notaEquipa.faltaNotaBody'));
      if (!n) return appAlert(t('notaEquipa.semAtletasTitle'), t('notaEquipa.semAtletasBody'));
      const auth = await getAuth();
      if (!auth) return appAlert(t('notaEquipa.semLoginTitle'), t('notaEquipa.semLoginBody'));
      // The label is stored with the note, so it is the same in every language.
      const session_label = `Sessão · ${equipaNome}`;
      await enviar(auth.token, { atleta_ids: presentes, session_label });
      fechar();
      appAlert(t('notaEquipa.guardadaTitle'), t(n === 1 ? 'notaEquipa.guardadaOne' : 'notaEquipa.guardadaMany', { n }));
    },
    { titulo: t('notaEquipa.naoDeu'), semMensagem: t('notaEquipa.erroGuardar') },
  );

  return (
    <Cartao title={t('notaEquipa.title')} gap={10} style={{ width: '100%' }}>
      <Cartao cor="line" style={{ padding: 10, borderRadius: 10, borderStyle: 'dashed' }}>
        <Text letra="detalhe">{t('notaEquipa.privado')}</Text>
      </Cartao>
      <Input
        multiline
        placeholder={t('notaEquipa.placeholder')}
        value={texto}
        onChangeText={(novo) => mudar({ texto: novo })}
        style={{ minHeight: 88, textAlignVertical: 'top' }}
      />
      <Fila entre>
        <Label campo style={{ marginBottom: 0 }}>
          {t('notaEquipa.presentes')}
        </Label>
        <Ligacao
          label={t(estaoTodos ? 'notaEquipa.desmarcarTodos' : 'notaEquipa.marcarTodos')}
          onPress={() => escolher(estaoTodos ? [] : todos)}
        />
      </Fila>
      <Fila quebra style={{ rowGap: 12 }}>
        {membros.map(({ atleta_id: id, nome }) => (
          <Chip key={id} label={nomeDe({ id, nome })} active={presentes.includes(id)} onPress={() => alternar(id)} />
        ))}
      </Fila>
      <Text letra="miudo">{t('notaEquipa.dica')}</Text>
      <Visto label={t('notaEquipa.rever')} value={rever} onValueChange={(novo) => mudar({ rever: novo })} />
      <Fila>
        <PrimaryButton
          block={false}
          label={t(guardar.aFazer ? 'notaEquipa.aGuardar' : 'notaEquipa.guardar')}
          onPress={() => guardar.fazer()}
          style={{ flexGrow: 1 }}
        />
        <SecondaryButton label={t('common.close')} onPress={fechar} />
      </Fila>
    </Cartao>
  );
}
