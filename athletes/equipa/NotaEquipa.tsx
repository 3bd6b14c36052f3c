import { useEffect, useEffectEvent, useState } from 'react';
import { apiCriarNota, getAuth } from '@/data/api';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, Cartao, Chip, Fila, Input, Label, Ligacao, PrimaryButton, SecondaryButton, Text, Visto } from '@/ui';
import type { LinhaDeMembro } from './membros';

interface Props {
  membros: readonly Pick<LinhaDeMembro, 'atleta_id' | 'nome'>[];
  equipaNome: string;
  /** While the team loads. After each load, a card on which the coach isn't working starts afresh. */
  aCarregar: boolean;
}

/** One private note, filed in the diary of each athlete who was present. It goes straight to the server. */
export function NotaEquipa({ membros, equipaNome, aCarregar }: Props) {
  const { t } = useI18n();
  const todos = membros.map(({ atleta_id }) => atleta_id);
  const [aberta, setAberta] = useState(false);
  const [texto, setTexto] = useState('');
  const [rever, setRever] = useState(false);
  const [selecao, setSelecao] = useState({ ids: todos, aMao: false });
  const presentes = selecao.ids.filter((id) => todos.includes(id));
  const estaoTodos = presentes.length === todos.length;

  const recomecar = useEffectEvent(() => {
    if (texto || (aberta && (selecao.aMao || rever))) return;
    setSelecao({ ids: todos, aMao: false });
    setRever(false);
  });
  useEffect(() => {
    if (!aCarregar) recomecar();
  }, [aCarregar]);

  const escolher = (ids: string[]) => setSelecao({ ids, aMao: true });
  const alternar = (id: string) =>
    escolher(presentes.includes(id) ? presentes.filter((outro) => outro !== id) : [...presentes, id]);

  const guardar = useAcaoLocal(
    async () => {
      const n = presentes.length;
      if (!texto.trim()) return appAlert(t('notaEquipa.faltaNotaTitle'), t('notaEquipa.faltaNotaBody'));
      if (!n) return appAlert(t('notaEquipa.semAtletasTitle'), t('notaEquipa.semAtletasBody'));
      const auth = await getAuth();
      if (!auth) return appAlert(t('notaEquipa.semSessaoTitle'), t('notaEquipa.semSessaoBody'));
      // The label is stored with the note, so it is the same in every language.
      const session_label = `Sessão · ${equipaNome}`;
      await apiCriarNota(auth.token, { texto: texto.trim(), atleta_ids: presentes, session_label, rever });
      setTexto('');
      setRever(false);
      setAberta(false);
      appAlert(t('notaEquipa.guardadaTitle'), t(n === 1 ? 'notaEquipa.guardadaOne' : 'notaEquipa.guardadaMany', { n }));
    },
    { titulo: t('notaEquipa.naoDeu'), semMensagem: t('notaEquipa.erroGuardar') },
  );

  if (!membros.length) return null;
  if (!aberta) return <SecondaryButton cor="accent" label={t('notaEquipa.addNote')} onPress={() => setAberta(true)} />;
  return (
    <Cartao title={t('notaEquipa.title')} gap={10}>
      <Cartao cor="line" style={{ padding: 10, borderRadius: 10, borderStyle: 'dashed' }}>
        <Text letra="detalhe">{t('notaEquipa.privado')}</Text>
      </Cartao>
      <Input
        multiline
        placeholder={t('notaEquipa.placeholder')}
        value={texto}
        onChangeText={setTexto}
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
          <Chip key={id} label={nome} active={presentes.includes(id)} onPress={() => alternar(id)} />
        ))}
      </Fila>
      <Text letra="miudo">{t('notaEquipa.dica')}</Text>
      <Visto label={t('notaEquipa.rever')} value={rever} onValueChange={setRever} />
      <Fila>
        <PrimaryButton
          block={false}
          label={t(guardar.aFazer ? 'notaEquipa.aGuardar' : 'notaEquipa.guardar')}
          onPress={() => guardar.fazer()}
          style={{ flexGrow: 1 }}
        />
        <SecondaryButton label={t('common.close')} onPress={() => setAberta(false)} />
      </Fila>
    </Cartao>
  );
}
