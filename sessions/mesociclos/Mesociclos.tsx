import { useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { runSyncNow } from '@/data/agenda';
import { addDays, hoje } from '@/data/dias';
import { createMesociclo, deleteMesociclo, listMesociclos, updateMesociclo } from '@/data/store';
import type { Mesociclo } from '@/data/tipos';
import { useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useSincronizarAoFocar } from '@/shell/sincronizar';
import {
  type Abertura,
  Aviso,
  appAlert,
  BackHeader,
  Carregado,
  Cartao,
  CartaoQueAbre,
  confirmar,
  Fila,
  Icon,
  Input,
  Label,
  Pilha,
  PrimaryButton,
  Screen,
  SecondaryButton,
  Text,
  useAbertura,
} from '@/ui';
import { diaMes } from '@/ui/datas';
import { CartaoDoBloco } from '../CartaoDoBloco';
import { DiaDoTreino } from '../DiaDoTreino';
import { semanasDe } from './semanasDe';

/** `id` is that of the block being edited, null for a new one. */
type Rascunho = Pick<Mesociclo, 'nome' | 'foco' | 'inicio' | 'fim'> & { id: string | null };

/** Four weeks from today. */
function rascunhoNovo(): Rascunho {
  const inicio = hoje();
  return { id: null, nome: '', foco: '', inicio, fim: addDays(inicio, 27) };
}

/** The season's blocks, below the one form that adds and edits them. */
export function Mesociclos() {
  const { t } = useI18n();
  const ecra = useRef<ScrollView>(null);
  const carga = useCarregarLocal(['mesociclos'], listMesociclos);
  useSincronizarAoFocar(carga.recarregar);
  const [vazio] = useState(rascunhoNovo);
  const [rascunho, setRascunho] = useState(vazio);
  const abertura = useAbertura(carga.dados?.length);
  const mudar = (campos: Partial<Rascunho>) => setRascunho((antes) => ({ ...antes, ...campos }));

  const guardar = useAcaoLocal(async () => {
    const { id, inicio, fim } = rascunho;
    const bloco = { nome: rascunho.nome.trim(), foco: rascunho.foco.trim(), inicio, fim };
    if (!bloco.nome) return appAlert(t('mesociclos.missingNameTitle'), t('mesociclos.missingNameBody'));
    if (inicio > fim) return appAlert(t('mesociclos.invalidDatesTitle'), t('mesociclos.invalidDatesBody'));
    if (id && !(await listMesociclos()).some((outro) => outro.id === id)) {
      mudar({ id: null });
      throw new Error(t('mesociclos.gone'));
    }
    await (id ? updateMesociclo(id, bloco) : createMesociclo(bloco));
    setRascunho(vazio);
    void carga.recarregar();
  });
  const remover = useAcaoLocal(async (id: string) => {
    await deleteMesociclo(id);
    setRascunho((antes) => (antes.id === id ? vazio : antes));
    void carga.recarregar();
  });

  const editar = (bloco: Mesociclo) => {
    setRascunho(bloco);
    abertura.abrir();
    ecra.current?.scrollTo({ y: 0 });
  };
  const perguntar = ({ id, nome }: Mesociclo) =>
    confirmar(t('mesociclos.removeTitle'), t('mesociclos.removeBody', { nome }), {
      label: t('common.remove'),
      onPress: () => remover.fazer(id),
    });

  return (
    <Screen ref={ecra} aoPuxar={() => runSyncNow().then(carga.recarregar)}>
      <BackHeader title={t('mesociclos.title')} />
      <Formulario
        abertura={abertura}
        rascunho={rascunho}
        mudar={mudar}
        guardar={() => guardar.fazer()}
        cancelar={() => setRascunho(vazio)}
      />
      <Label style={{ marginTop: 20 }}>{t('mesociclos.seasonBlocks')}</Label>
      <Carregado carga={carga}>
        {(blocos) => (
          <Pilha>
            {blocos.map((bloco) => (
              <Bloco
                key={bloco.id}
                bloco={bloco}
                emEdicao={bloco.id === rascunho.id}
                onPress={() => editar(bloco)}
                onLongPress={() => perguntar(bloco)}
              />
            ))}
            {blocos.length > 0 ? (
              <Text letra="detalhe" centro>
                {t('mesociclos.hint')}
              </Text>
            ) : (
              <Aviso texto={t('mesociclos.emptyBlocks')} />
            )}
          </Pilha>
        )}
      </Carregado>
    </Screen>
  );
}

interface FormularioProps {
  abertura: Abertura;
  rascunho: Rascunho;
  mudar: (campos: Partial<Rascunho>) => void;
  guardar: () => void;
  cancelar: () => void;
}

const METADE = { flexGrow: 1, flexBasis: '40%' } as const;
const DATAS = [
  ['inicio', 'mesociclos.start'],
  ['fim', 'mesociclos.end'],
] as const;

function Formulario({ abertura, rascunho, mudar, guardar, cancelar }: FormularioProps) {
  const { t } = useI18n();
  const { id, nome, foco } = rascunho;
  return (
    <CartaoQueAbre title={t(id ? 'mesociclos.editBlock' : 'mesociclos.newBlock')} abertura={abertura} gap={12}>
      <Input placeholder={t('mesociclos.namePlaceholder')} value={nome} onChangeText={(nome) => mudar({ nome })} />
      <Input placeholder={t('mesociclos.focusPlaceholder')} value={foco} onChangeText={(foco) => mudar({ foco })} />
      {DATAS.map(([campo, legenda]) => (
        <Pilha key={campo} role="group" aria-label={t(legenda)}>
          <DiaDoTreino label={t(legenda)} value={rascunho[campo]} onChange={(data) => mudar({ [campo]: data })} />
        </Pilha>
      ))}
      <Fila>
        <PrimaryButton label={t(id ? 'common.save' : 'common.add')} onPress={guardar} style={METADE} />
        {!!id && <SecondaryButton label={t('common.cancel')} onPress={cancelar} style={METADE} />}
      </Fila>
    </CartaoQueAbre>
  );
}

function Bloco(props: { bloco: Mesociclo; emEdicao: boolean; onPress: () => void; onLongPress: () => void }) {
  const { t } = useI18n();
  const { bloco } = props;
  const semanas = (
    <Cartao tinta gap={0} style={{ alignItems: 'center', minWidth: 46, padding: 6, borderRadius: 10 }}>
      <Text letra="titulo" cor="accent">
        {semanasDe(bloco)}
      </Text>
      <Text letra="miudo">{t('mesociclos.weeksAbbr').toUpperCase()}</Text>
    </Cartao>
  );
  return (
    <CartaoDoBloco {...props} fim={semanas}>
      <Fila gap={5}>
        <Icon name="calendar" size={13} cor="textMuted" />
        <Text letra="detalhe">{`${diaMes(bloco.inicio)} → ${diaMes(bloco.fim)}`}</Text>
      </Fila>
    </CartaoDoBloco>
  );
}
