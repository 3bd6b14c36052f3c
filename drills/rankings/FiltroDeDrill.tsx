/*
 * Draws the choices that narrow a ranking, while the caller keeps the `Filtro` itself. Each choice
 * hands `mudar` a whole new filter, copied from the current one with the changed fields replaced.
 * Levels, speeds and target modes travel as places in their lists, and only the drill is carried
 * as an object, looked up again by its id.
 */
import { useI18n } from '@/shell/i18n';
import { Escolha, Pilha, Separador } from '@/ui';
import { DRILLS, drillById } from '../catalogo';
import { SPEED_LEVELS, TARGET_MODES } from '../niveis';
import type { Filtro } from './filtro';

interface Props {
  /**
   * Picks the group of texts for the drill and level headings, so both groups need those keys. The
   * speed and mode headings come from `rankings` whichever is chosen.
   */
  textos: 'rankings' | 'global';
  filtro: Filtro;
  mudar: (filtro: Filtro) => void;
  /** Also the speed and the target mode, for a ranking that tells them apart. */
  comVelocidade?: boolean;
}

const CHIPS = { suave: true, enche: true };
/**
 * Turns a list into options whose value is the place in it: in `SPEED_LEVELS` the label "3" gets
 * the value 2. Reading `label` here, during the render, also runs the getters that translate it.
 */
const porLugar = (lista: readonly { label: string }[]) => lista.map(({ label }, value) => ({ value, label }));

/** Chooses the drill and the level of a ranking. A press on a drill always begins at its first level. */
export function FiltroDeDrill({ textos, filtro, mudar, comVelocidade }: Props) {
  const { t } = useI18n();
  // A new drill sets `nivel` to 0 because the old place belongs to another drill's list of levels.
  // Speed and mode stay as they were, since their lists are shared by the drills.
  return (
    <Pilha gap={10} style={{ marginBottom: 12 }}>
      <Escolha
        {...CHIPS}
        legenda
        label={t(`${textos}.filterDrill`)}
        opcoes={DRILLS.map(({ id, short }) => ({ value: id, label: short }))}
        value={filtro.drill.id}
        onChange={(id) => mudar({ ...filtro, drill: drillById(id), nivel: 0 })}
      />
      <Separador />
      <Escolha
        {...CHIPS}
        legenda
        label={t(`${textos}.filterLevel`)}
        opcoes={porLugar(filtro.drill.levels)}
        value={filtro.nivel}
        onChange={(nivel) => mudar({ ...filtro, nivel })}
      />
      {comVelocidade && (
        <Pilha gap={6}>
          <Escolha
            {...CHIPS}
            legenda
            label={t('rankings.filterSpeed')}
            opcoes={porLugar(SPEED_LEVELS)}
            value={filtro.speed}
            onChange={(speed) => mudar({ ...filtro, speed })}
          />
          <Escolha
            {...CHIPS}
            label={t('rankings.filterMode')}
            opcoes={porLugar(TARGET_MODES)}
            value={filtro.modo}
            onChange={(modo) => mudar({ ...filtro, modo })}
          />
        </Pilha>
      )}
    </Pilha>
  );
}
