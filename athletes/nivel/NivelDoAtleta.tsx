import { hoje } from '@/data/dias';
import { useI18n } from '@/shell/i18n';
import { useAgora } from '@/shell/useAgora';
import {
  BackHeader,
  Carregado,
  Cartao,
  FalhaAoRecarregar,
  Fila,
  Icon,
  Label,
  Pilha,
  Screen,
  SemLogin,
  Text,
} from '@/ui';
import { ComBola } from './ComBola';
import { CONQUISTAS, type Conquista, conquistasDe } from './conquistas';
import { type Habito, habitoDe, minutosComBola, type NivelProgresso, nivelDe } from './regras';
import { useAtividades } from './useAtividades';

/** The athlete's level, run of days and achievements. */
export function NivelDoAtleta() {
  const { t } = useI18n();
  const dia = hoje(useAgora());
  const carga = useAtividades();
  return (
    <Screen>
      <BackHeader title={t('diaDeJogo.nivelTitulo')} />
      <Carregado carga={carga}>
        {({ atividades, falha }) => (
          <Pilha gap={12}>
            {carga.estado === 'semLogin' && <SemLogin />}
            <FalhaAoRecarregar texto={falha} repetir={carga.recarregar} />
            <Nivel nivel={nivelDe(minutosComBola(atividades))} />
            <Serie habito={habitoDe(atividades, dia)} />
            <Conquistas ganhas={conquistasDe(atividades, dia)} />
            <Text letra="detalhe">{t('diaDeJogo.comoSobe')}</Text>
          </Pilha>
        )}
      </Carregado>
    </Screen>
  );
}

function Nivel({ nivel }: { nivel: NivelProgresso }) {
  const { t } = useI18n();
  return (
    <Cartao>
      <ComBola grande nivel={nivel} />
      <Text letra="detalhe">{t('diaDeJogo.faltam', { min: nivel.proximo - nivel.minutos, n: nivel.nivel + 1 })}</Text>
    </Cartao>
  );
}

function Serie({ habito: { atual, melhor, hojeFeito } }: { habito: Habito }) {
  const { t } = useI18n();
  const hoje = t(hojeFeito ? 'diaDeJogo.hojeFeito' : 'diaDeJogo.hojeFalta');
  const seguidos = t(atual === 1 ? 'diaDeJogo.diaSeguido' : 'diaDeJogo.diasSeguidos');
  const serie = t(melhor === 1 ? 'diaDeJogo.melhorUm' : 'diaDeJogo.melhor', { n: melhor });
  return (
    <Cartao gap={4}>
      <Text letra="titulo">{atual > 0 ? `${atual} ${seguidos}` : t('diaDeJogo.seguidosZero')}</Text>
      <Text letra="nota">{melhor > 0 ? `${hoje} · ${serie}` : hoje}</Text>
    </Cartao>
  );
}

function Conquistas({ ganhas }: { ganhas: ReadonlySet<Conquista['id']> }) {
  const { t } = useI18n();
  const legenda = `${t('diaDeJogo.conquistas')} · ${ganhas.size}/${CONQUISTAS.length}`;
  return (
    <Pilha>
      <Label style={{ marginBottom: 0 }}>{legenda}</Label>
      {CONQUISTAS.map((conquista) => (
        <Trofeu key={conquista.id} conquista={conquista} ganha={ganhas.has(conquista.id)} />
      ))}
    </Pilha>
  );
}

function Trofeu({ conquista: { nome, descricao }, ganha }: { conquista: Conquista; ganha: boolean }) {
  const { t } = useI18n();
  return (
    <Cartao cor={ganha ? 'accent' : 'line'} style={{ paddingVertical: 12, opacity: ganha ? 1 : 0.7 }}>
      <Fila gap={13}>
        <Icon name={ganha ? 'trophy' : 'lock'} size={20} cor={ganha ? 'accent' : 'textMuted'} />
        <Pilha gap={2} style={{ flex: 1 }}>
          <Text letra="forte">{nome}</Text>
          {/* On a faded row a muted text would be too pale to read. */}
          <Text letra="detalhe" cor={ganha ? 'textMuted' : 'text'}>
            {ganha ? descricao : `${t('diaDeJogo.porGanhar')} · ${descricao}`}
          </Text>
        </Pilha>
      </Fila>
    </Cartao>
  );
}
