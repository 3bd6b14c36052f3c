import { useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { runSyncNow } from '@/data/agenda';
import { addDays } from '@/data/dias';
import { createMesociclo, deleteMesociclo, listMesociclos, updateMesociclo } from '@/data/store';
import type { Mesociclo } from '@/data/tipos';
import { useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useSincronizarAoFocar } from '@/shell/sincronizar';
import { useHoje } from '@/shell/useAgora';
import { useFormulario } from '@/shell/useFormulario';
import { useLinhasSabidas } from '@/shell/useRegistos';
import { useSairDoFormulario } from '@/shell/useSairDoFormulario';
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
  SemRegistos,
  Text,
  useAbertura,
} from '@/ui';
import { diaMes } from '@/ui/datas';
import { CartaoDoBloco } from '../CartaoDoBloco';
import { DiaDoTreino } from '../DiaDoTreino';
import { semanasDe } from './semanasDe';

type Campos = Pick<Mesociclo, 'nome' | 'foco' | 'inicio' | 'fim'>;

/** Four weeks from this day. */
const blocoNovo = (inicio: string): Campos => ({ nome: '', foco: '', inicio, fim: addDays(inicio, 27) });

const camposDe = ({ nome, foco, inicio, fim }: Campos): Campos => ({ nome, foco, inicio, fim });

/** The season's blocks, below the one form that adds and edits them. */
export function Mesociclos() {
  const { t } = useI18n();
  const ecra = useRef<ScrollView>(null);
  const carga = useCarregarLocal(['mesociclos'], listMesociclos);
  useSincronizarAoFocar(carga.recarregar);
  const vazio = blocoNovo(useHoje());
  /** What the form began with, and the id of the block that it edits; null for a new one. */
  const [aberto, setAberto] = useState<{ id: string | null; bloco?: Campos }>({ id: null });
  const abertura = useAbertura(useLinhasSabidas(carga.dados?.length));
  const guardado = carga.dados?.find(({ id }) => id === aberto.id) ?? aberto.bloco ?? vazio;
  const { campos, mudados, alterado, mudar, limpar } = useFormulario(camposDe(guardado));
  const aberturas = useRef(0);
  const abrir = (id: string | null, bloco?: Campos) => {
    aberturas.current += 1;
    limpar();
    setAberto({ id, bloco });
  };

  const guardar = useAcaoLocal(async () => {
    const { id } = aberto;
    const abertura = aberturas.current;
    const agora = id && (await listMesociclos()).find((bloco) => bloco.id === id);
    // Another device may have moved the other end of the block.
    const { nome, foco, inicio, fim } = agora ? { ...agora, ...mudados } : campos;
    if (!nome.trim()) return appAlert(t('mesociclos.missingNameTitle'), t('mesociclos.missingNameBody'));
    if (inicio > fim) return appAlert(t('mesociclos.invalidDatesTitle'), t('mesociclos.invalidDatesBody'));
    if (id && !agora) {
      abrir(null, campos);
      throw new Error(t('mesociclos.gone'));
    }
    if (id) await updateMesociclo(id, { ...mudados, nome: mudados.nome?.trim(), foco: mudados.foco?.trim() });
    else await createMesociclo({ nome: nome.trim(), foco: foco.trim(), inicio, fim });
    // Another block may have been opened meanwhile.
    if (abertura === aberturas.current) abrir(null);
    void carga.recarregar();
  });
  const porGuardar = alterado && !guardar.aFazer;
  const recuar = useSairDoFormulario({ alterado: porGuardar, limpar });
  const remover = useAcaoLocal(async (id: string) => {
    await deleteMesociclo(id);
    if (aberto.id === id) abrir(null);
    void carga.recarregar();
  });

  const mostrar = (bloco: Mesociclo) => {
    if (bloco.id !== aberto.id) abrir(bloco.id, camposDe(bloco));
    abertura.abrir();
    ecra.current?.scrollTo({ y: 0 });
  };
  /** Opens a block in the form, and asks first where it would take the place of what is being typed. */
  const editar = (bloco: Mesociclo) => {
    if (!porGuardar || bloco.id === aberto.id) return mostrar(bloco);
    confirmar(t('common.porGuardar'), t('mesociclos.otherBody', { nome: bloco.nome }), {
      cancelar: t('common.continuarAqui'),
      label: t('mesociclos.openOther'),
      onPress: () => mostrar(bloco),
    });
  };
  const perguntar = ({ id, nome }: Mesociclo) =>
    confirmar(t('mesociclos.removeTitle'), t('mesociclos.removeBody', { nome }), {
      label: t('common.remove'),
      onPress: () => remover.fazer(id),
    });

  return (
    <Screen ref={ecra} aoPuxar={() => runSyncNow().then(carga.recarregar)}>
      <BackHeader title={t('mesociclos.title')} onBack={recuar} />
      <Formulario
        abertura={abertura}
        novo={!aberto.id}
        campos={campos}
        mudar={mudar}
        guardar={() => guardar.fazer()}
        cancelar={() => abrir(null)}
      />
      <Label style={{ marginTop: 20 }}>{t('mesociclos.seasonBlocks')}</Label>
      <Carregado carga={carga}>
        {(blocos) => (
          <Pilha>
            {blocos.map((bloco) => (
              <Bloco
                key={bloco.id}
                bloco={bloco}
                emEdicao={bloco.id === aberto.id}
                onPress={() => editar(bloco)}
                onLongPress={() => perguntar(bloco)}
              />
            ))}
            {blocos.length > 0 ? (
              <Text letra="detalhe" centro>
                {t('mesociclos.hint')}
              </Text>
            ) : (
              <SemRegistos>
                <Aviso texto={t('mesociclos.emptyBlocks')} />
              </SemRegistos>
            )}
          </Pilha>
        )}
      </Carregado>
    </Screen>
  );
}

interface FormularioProps {
  abertura: Abertura;
  novo: boolean;
  campos: Campos;
  mudar: (campos: Partial<Campos>) => void;
  guardar: () => void;
  cancelar: () => void;
}

const METADE = { flexGrow: 1, flexBasis: '40%' } as const;
const DATAS = [
  ['inicio', 'mesociclos.start'],
  ['fim', 'mesociclos.end'],
] as const;

function Formulario({ abertura, novo, campos, mudar, guardar, cancelar }: FormularioProps) {
  const { t } = useI18n();
  const { nome, foco } = campos;
  return (
    <CartaoQueAbre title={t(novo ? 'mesociclos.newBlock' : 'mesociclos.editBlock')} abertura={abertura} gap={12}>
      <Input placeholder={t('mesociclos.namePlaceholder')} value={nome} onChangeText={(nome) => mudar({ nome })} />
      <Input placeholder={t('mesociclos.focusPlaceholder')} value={foco} onChangeText={(foco) => mudar({ foco })} />
      {DATAS.map(([campo, legenda]) => (
        <Pilha key={campo} role="group" aria-label={t(legenda)}>
          <DiaDoTreino label={t(legenda)} value={campos[campo]} onChange={(data) => mudar({ [campo]: data })} />
        </Pilha>
      ))}
      <Fila>
        <PrimaryButton label={t(novo ? 'common.add' : 'common.save')} onPress={guardar} style={METADE} />
        {!novo && <SecondaryButton label={t('common.cancel')} onPress={cancelar} style={METADE} />}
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
